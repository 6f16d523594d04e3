import { page } from "#/router/page";
import { isEmpty } from "#/utils/string_tool";
import { CodeScanner } from "#/widgets/scan/code_scanner";

const faultOf = (text: string) => isEmpty(text) && "扫描失败,请重新扫描";

/** Scans one code for the page that opened it. */
export const ScanPage = page<{ title?: string }, string>("ScanPage", ({ title = "扫一扫" }, self) => () => (
  <CodeScanner title={title} faultOf={faultOf} onCode={(text) => self.close(text)} />
));
