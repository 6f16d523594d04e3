import { defineConfig } from "vite";

/** The demo backend as one file for Node.js. */
export default defineConfig({
  resolve: { tsconfigPaths: true },
  build: {
    ssr: "demo/server.ts",
    outDir: "build/demo",
    target: "node20",
    rolldownOptions: { output: { entryFileNames: "server.js" } },
  },
  ssr: { noExternal: true },
});
