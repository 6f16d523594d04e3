import { Printer } from "#/model/device/printer";
import * as Application from "#/router/application";
import { Path } from "#/router/path";
import { PrinterProvider } from "#/services/db/printer_provider";

/** For development and tests, never in a release build: what can be done from the console. */
Object.assign(window, {
  /** Opens any page: `openPage("/setting")`. */
  openPage: (path: string, params: object = {}) => Application.push(new Path(path), params),
  /** Every path, and those of them that have a page. */
  paths: async () => ({
    named: Object.values((await import("#/router/routes")).Routes).map((path) => path.text),
    built: (await import("./route_table")).routeTable.map((route) => route.path),
  }),
  /** What the code calls the page behind a path. */
  nameOf: async (path: string) =>
    (await (await import("./route_table")).routeTable.find((route) => route.path === path)?.load())?.name,
  /** Leaves a printer behind that the next start tries to reach. */
  savePrinter: (printerName: string, printerSn: string) =>
    PrinterProvider.insertOrUpdate(new Printer({ printerName, printerSn, printerStatus: 1 })),
});

// "#showcase" shows every shared component, "#showcase/Button" those with that in their name.
const [, wanted] = /^#showcase\/?(.*)$/.exec(decodeURIComponent(location.hash)) ?? [];
if (wanted !== undefined) {
  void import("#/showcase/showcase_page").then(({ ShowcasePage }) => Application.showPage(ShowcasePage, { wanted }));
}
