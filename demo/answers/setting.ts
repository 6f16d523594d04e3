import { localDate } from "#/utils/date_util";
import { type Answers, failed, ok, type Question, refused, success } from "../answer";
import { STORES, storeOf, storesOf } from "../data/accounts";
import { employeesOf } from "../data/employees";
import { runningShiftOf, shiftsOf, takingsOf } from "../data/shifts";
import { type Hours, STORE_CONFIGS } from "../data/store_config";

const UNKNOWN = "门店不存在";
const SAVED = { code: 200, msg: "保存成功" };
const PARTS = ["table_config", "take_config", "fetch_config"];
const TERMINAL_ID = "1873264590127364097";

const LOGO = `data:image/svg+xml,${encodeURIComponent(
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 76 76"><path d="M0 0h76v76H0z" fill="#14618c"/><circle cx="50" cy="25" r="8" fill="#ffd27a"/><path d="M0 46q10-10 19 0t19 0 19 0 19 0M0 58q10-10 19 0t19 0 19 0 19 0" fill="none" stroke="#fff" stroke-width="4"/></svg>`,
)}`;

/** Whether a merchant's payments on other devices are announced. */
const announced = new Map<string, boolean>();
/** The stores that are not simply open. */
const statuses = new Map<string, number>();
/** The merchant of each bound cloud printer, by its serial number. */
const cloudPrinters = new Map([
  ["922510318", "S001"],
  ["922510467", "S002"],
  ["931804226", "S101"],
]);

const configOf = ({ account, params }: Question) => STORE_CONFIGS.get(storeOf(account, params.merchant_code) ?? "");

function faultOfHours(hours: Hours | undefined) {
  const entries = hours?.open_times ?? [];
  const days = entries.flatMap(({ weeks }) => weeks);
  if (days.some((day) => day < 0 || day > 6)) return "营业日期不正确";
  if (new Set(days).size < days.length) return "营业日期重复";
  const overlaps = entries.some(({ times = [] }) =>
    times.some((a, i) => times.slice(i + 1).some((b) => a.end_time > b.start_time && b.end_time > a.start_time)),
  );
  return overlaps ? "营业时段重叠" : null;
}

export default {
  "open merchant/setApiAppPush": ({ account, params }) => {
    if (params.merchantCode !== account.merchant.merchantCode) return failed("无权修改该商户");
    if (!["0", "1"].includes(params.status)) return failed("状态不正确");
    announced.set(params.merchantCode, params.status === "1");
    return success();
  },

  "catering store": (question) => {
    const config = configOf(question);
    if (!config) return refused(UNKNOWN);
    const { merchant_code, merchant_name } = config;
    return ok({
      merchant_code,
      merchant_name,
      merchant_status: statuses.get(merchant_code) ?? 0,
      store_phone: Object.values(STORES).find(({ merchantCode }) => merchantCode === merchant_code)?.telephone,
      store_show: merchant_code === "S101" ? {} : { logo: LOGO },
      store_time: config.table_config.base.table_open_time,
    });
  },

  "catering store/business": (question) => {
    const config = configOf(question);
    if (!config) return refused(UNKNOWN);
    return ok({
      merchant_name: config.merchant_name,
      merchant_code: config.merchant_code,
      merchant_status: statuses.get(config.merchant_code) ?? 0,
      table_status: config.table_config.table_status,
      take_status: config.take_config.take_status,
      fetch_status: config.fetch_config.fetch_status,
    });
  },

  "catering store/save": (question) => {
    const config = configOf(question);
    if (!config) return refused("无权修改该门店");
    if (![0, 1, 2, 3, 4].includes(question.params.merchant_status)) return refused("营业状态不正确");
    statuses.set(config.merchant_code, question.params.merchant_status);
    return SAVED;
  },

  "catering store/config": (question) => {
    const config = configOf(question);
    return config ? ok(config) : refused(UNKNOWN);
  },

  "catering store/config/save": (question) => {
    const config = configOf(question);
    if (!config) return refused("无权修改该门店");
    const [key = "", ...others] = PARTS.filter((name) => name in question.params);
    const part = question.params[key];
    if (!part || others.length) return refused("配置不能为空");
    const fault = faultOfHours(part.base?.table_open_time ?? part.base?.take_open_time ?? part.fetch_open_time);
    if (fault) return refused(fault);
    Object.assign(config, { [key]: part });
    return SAVED;
  },

  "open findFeiePrint": ({ account, params }) => {
    const store = storeOf(account, params.merchantCode);
    if (!store) return failed(UNKNOWN);
    return success({ printIds: [...cloudPrinters].filter(([, owner]) => owner === store).map(([sn]) => sn) });
  },

  "open feiePrintBind": ({ account, params: { merchantCode, printId, secretKey } }) => {
    const store = storeOf(account, merchantCode);
    if (!store) return failed(UNKNOWN);
    if (!printId) return failed("设备编号不能为空");
    if (!secretKey) return failed("设备秘钥不能为空");
    if (!/^\d{9}$/.test(printId)) return failed("设备不存在，请核对机身上的9位SN编号");
    const owner = cloudPrinters.get(printId);
    if (owner) return failed(owner === store ? "该打印机已绑定" : "该打印机已绑定其他门店");
    cloudPrinters.set(printId, store);
    return success({ msg: "绑定成功" });
  },

  "open feiePrintUnBind": ({ account, params: { merchantCode, printId } }) => {
    const owner = cloudPrinters.get(printId);
    if (!owner || owner !== storeOf(account, merchantCode)) return failed("本店没有绑定该打印机");
    cloudPrinters.delete(printId);
    return success({ msg: "解绑成功" });
  },

  "catering shifts/list": ({ account, params }) => {
    const { merchantCode, merchantName } = account.merchant;
    const employee = employeesOf(merchantCode).find(({ employee_id }) => employee_id === params.employee_id);
    if (params.merchant_code !== merchantCode || !employee) return refused("员工不存在");
    const place = { merchant_code: merchantCode, merchant_name: merchantName, cash_desk_id: 1, cash_desk_name: "前台" };
    return ok(
      shiftsOf(account)
        .filter(({ employee_id }) => employee_id === params.employee_id)
        .filter(({ end_time }) => end_time >= params.start_time && end_time <= params.end_time)
        .map((shift) => ({ ...shift, ...place })),
    );
  },

  "catering shifts/save": ({ account, params: { merchant_code, employee_id, start_time, end_time } }) => {
    if (merchant_code !== account.merchant.merchantCode || employee_id !== account.operatorId) {
      return refused("员工不存在");
    }
    if (!localDate(start_time ?? "") || !localDate(end_time ?? "")) return refused("请选择开始时间");
    if (start_time >= end_time) return refused("开始时间必须早于结束时间");
    shiftsOf(account).push({ employee_id, employeeName: account.operatorName, start_time, end_time });
    return { code: 200, msg: "交班成功" };
  },

  /** The finished shifts, and the one that is running. */
  "open shiftlog/query": ({ account, params }) => {
    const stores = storesOf(account, params.merchantCode);
    if (!stores) return failed(UNKNOWN);
    if (params.terminalId !== TERMINAL_ID) return failed("终端不存在");
    const shifts = [...shiftsOf(account), runningShiftOf(account)];
    const isInWindow = (time: string) => time >= params.signInTime && time <= params.signOutTime;
    const shiftLogs = shifts
      .filter(({ start_time, end_time }) => isInWindow((end_time ?? start_time).replace(/\D/g, "")))
      .map((shift) => ({
        ...takingsOf(stores, shift, shifts.slice(0, shifts.indexOf(shift))),
        operatorId: String(shift.employee_id),
        merchantCode: account.merchant.merchantCode,
        merchantName: account.merchant.merchantName,
        cashierName: shift.employeeName,
        signInTime: shift.start_time,
        signOutTime: shift.end_time,
        terminalName: "前台",
        terminalId: TERMINAL_ID,
      }));
    return success({ shiftLogs });
  },
} satisfies Answers;
