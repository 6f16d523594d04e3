import type { Plugin } from "vite";

/** `npm run dev`: the demo backend answers beside the app, and is read anew when its files change. */
export const demoBackend = (): Plugin => ({
  name: "demo-backend",
  apply: "serve",
  configureServer(server) {
    server.middlewares.use(async (request, response, next) => {
      if (!request.url?.startsWith("/backend/")) return next();
      try {
        const { handle } = await server.ssrLoadModule("/demo/backend.ts");
        await handle(request, response);
      } catch (error) {
        next(error); // shown in the terminal and over the app; unhandled, it would end the server
      }
    });
  },
});
