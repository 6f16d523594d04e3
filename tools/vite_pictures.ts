import { readFileSync } from "node:fs";
import type { Plugin } from "vite";
import { PICTURES } from "../src/resource/pictures.ts";

const OWN = new Set(["logo", "double-circle"]);
const NAME = "virtual:pictures";

/**
 * One file with every picture that the table names, each under its name. `virtual:pictures` is its address, and tells the colours of the
 * tiles, so that the table itself stays out of the app.
 */
export function pictures(): Plugin {
  const tints: Record<string, string> = {};
  const symbols = Object.entries(PICTURES).map(([name, picture]) => {
    const [icon = "", tint] = picture.split(" ");
    if (tint) tints[name] = tint;
    const folder = OWN.has(icon) ? "src/resource/icons" : "node_modules/lucide-static/icons";
    const [, attributes = "", content = ""] =
      /<svg([^>]*)>([\s\S]*)<\/svg>/.exec(readFileSync(`${folder}/${icon}.svg`, "utf8")) ?? [];
    const kept = attributes.replace(/\s(class|xmlns|width|height)="[^"]*"/g, "").replace(/\s+/g, " ");
    return `<symbol id="${name}"${kept}>${content.replace(/\s+/g, " ").trim()}</symbol>`;
  });
  const sprite = `<svg xmlns="http://www.w3.org/2000/svg">${symbols.join("")}</svg>`;
  let serving = false;
  return {
    name: "pictures",
    configResolved(config) {
      serving = config.command === "serve";
    },
    configureServer({ middlewares }) {
      middlewares.use("/pictures.svg", (_, response) => {
        response.setHeader("content-type", "image/svg+xml").end(sprite);
      });
    },
    resolveId: (id) => (id === NAME ? `\0${NAME}` : undefined),
    load(id) {
      if (id !== `\0${NAME}`) return undefined;
      const address = serving
        ? `"/pictures.svg"`
        : `import.meta.ROLLUP_FILE_URL_${this.emitFile({ type: "asset", name: "pictures.svg", source: sprite })}`;
      return `export const tints = ${JSON.stringify(tints)};\nexport default ${address};`;
    },
  };
}
