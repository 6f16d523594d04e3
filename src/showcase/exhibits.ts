import type { Exhibit } from "./showcase";

/** Each file of this folder that ends in _cases.tsx shows its components. */
const files = import.meta.glob<{ default: Exhibit[] }>("./*_cases.tsx", { eager: true });

export const exhibits = Object.values(files).flatMap((file) => file.default);
