import * as Requests from "../../api/network/requests/printing";
import { cateringInfo } from "../../global";
import type { PrintModel } from "../../model/device/print_resp";
import { toast } from "../../overlay/toast";
import { writeJson } from "../../utils/json";
import { Observed } from "../../utils/observed";

const CLOUD = 5;
const CONNECTIONS = ["usb", "串口", "网口", "并口", "驱动", "飞蛾"];
const USES = ["收银", "后厨", "标签"];

/** How a printer is connected and what it prints; a code that nobody knows has no name. */
export const describe = ({ type, printType }: PrintModel) =>
  `${CONNECTIONS[type ?? -1] ?? ""} ${USES[printType ?? -1] ?? ""}`;

export class DeviceManagementState extends Observed {
  /** null until the backend has told. */
  printers: PrintModel[] | null = null;

  async refresh() {
    const { merchantCode } = cateringInfo();
    const reply = await Requests.getPrintList(writeJson({ merchant_code: merchantCode, type: CLOUD }));
    if (reply.code === 200) this.printers = reply.data?.list ?? [];
    else toast(reply.msg ?? "");
  }
}
