import { page } from "#/router/page";
import { CodeScanner } from "#/widgets/scan/code_scanner";
import { bindPlate, plateNumberOf } from "./plates";

const faultOf = (text: string) => plateNumberOf(text) === "" && "二维码信息不正确";

/** Binds an empty plate to the store. It closes with true when a plate was bound, or may have been. */
export const QRCodePage = page<object, true>("QRCodePage", (_, self) => {
  let mayBeBound: true | undefined;
  self.onLeave(() => self.close(mayBeBound));
  const bind = async (text: string) => {
    const outcome = await bindPlate(plateNumberOf(text));
    if (outcome === "unknown") mayBeBound = true;
    if (outcome === "done") self.close(true);
  };
  return () => <CodeScanner title="绑定收款码" placeholder="也可以手动输入码牌链接" faultOf={faultOf} onCode={bind} />;
});
