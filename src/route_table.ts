import type { Route } from "#/router/path";

/** The routes of all features: each lists its own in its pages.ts. */
const features = import.meta.glob<{ default: Route[] }>("./pages/**/pages.ts", { eager: true });

export const routeTable = Object.values(features).flatMap((feature) => feature.default);
