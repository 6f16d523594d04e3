import { ref } from "vue";
import { passes } from "#/common/form";
import { askText } from "#/common/widgets/comm_dialog";
import { LinearGroup, LinearLayout, SwitchLayout } from "#/common/widgets/form_rows";
import { PageFrame } from "#/common/widgets/page_frame";
import { Global } from "#/global";
import { toast } from "#/overlay/toast";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import { MOST_COPIES } from "#/services/print/shop_order_print_helper";
import * as SharedPreHelper from "#/services/sharedpre_helper";
import { saveVoiceSetting } from "#/services/voice_settings";
import { getIntByValueStr } from "#/utils/num_util";
import css from "./shop.module.css";

/** A stored switch that is on by default. Call the returned function while rendering to get the props of its row. */
function storedSwitch(key: string) {
  const isOn = ref(true);
  void SharedPreHelper.getInstance().then((settings) => {
    isOn.value = settings.getBool(key) ?? true;
  });
  const onChange = async (value: boolean) => {
    isOn.value = value;
    await (await SharedPreHelper.getInstance()).putBool(key, value);
  };
  return () => ({ value: isOn.value, onChange });
}

/** Which copies of a mall order are printed. */
export const ShopOrderPrintPage = page("ShopOrderPrintPage", () => {
  const business = storedSwitch("enable_takeout_print_business");
  const customer = storedSwitch("enable_takeout_print_customer");
  return () => (
    <PageFrame title="打印设置">
      <div class={css.form}>
        <LinearGroup>
          <SwitchLayout title="打印商家联" content="开启后，打印订单时会打印商家联" {...business()} />
          <SwitchLayout title="打印顾客联" content="开启后，打印订单时会打印顾客联" {...customer()} />
        </LinearGroup>
      </div>
    </PageFrame>
  );
});

const PRINT_COUNT = "enable_takeout_print_count";
const NO_COUNT = "数量不能为空！";

/** The voice for new orders, and for a store its printer and the number of copies. */
export const ShopSettingPage = page("ShopSettingPage", () => {
  const isStore = !Global.isHeadOffice;
  const count = ref("");
  void SharedPreHelper.getInstance().then((settings) => {
    count.value = String(settings.getInt(PRINT_COUNT) ?? 1);
  });
  const showPrintCountSetting = async () => {
    const text = await askText({
      title: "小票打印数量设置",
      placeholder: "请输入打印数量",
      okButton: "确认",
      inputmode: "numeric",
      maxlength: 10,
      whenBlank: NO_COUNT,
      backKey: false,
      take: (typed) => passes([!/^[1-9]\d*$/.test(typed) && NO_COUNT]),
    });
    if (text === undefined) return;
    count.value = text;
    const copies = getIntByValueStr(text);
    if (copies > MOST_COPIES) toast(`每联最多打印${MOST_COPIES}份`);
    await (await SharedPreHelper.getInstance()).putInt(PRINT_COUNT, copies);
  };
  return () => (
    <PageFrame title="更多设置">
      <h2 class={css.section}>订单设置</h2>
      <LinearGroup>
        {isStore && (
          <LinearLayout
            label="绑定打印机"
            explanation="绑定外卖和收银小票打印机"
            arrow
            onClick={() => Application.push(Routes.printerSetting)}
          />
        )}
        <SwitchLayout
          title="订单语音提醒"
          content="开启后，有订单时会语音通知你"
          value={Global.enableTakeoutVoicePlay}
          onChange={(value) => saveVoiceSetting("enableTakeoutVoicePlay", value)}
        />
        {isStore && (
          <LinearLayout
            label="小票打印数量"
            explanation="顾客联和商家联打印份数"
            value={count.value}
            arrow
            onClick={showPrintCountSetting}
          />
        )}
      </LinearGroup>
    </PageFrame>
  );
});
