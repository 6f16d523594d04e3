import * as Api from "#/api/api";
import { confirm } from "#/common/widgets/comm_dialog";
import { LinearGroup, LinearLayout, SwitchLayout } from "#/common/widgets/form_rows";
import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import { Global, loginInfo } from "#/global";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { Path, StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { copyAndTell } from "#/services/copy";
import { signOut } from "#/services/sign_in";
import { isBrandAccount, isClerk } from "#/services/store_scope";
import css from "./setting_page.module.css";
import { SettingPageState } from "./setting_page_state";

/** The tab 我的: who is signed in, the voice switches, and sign-out. */
export const SettingPage = page("SettingPage", () => {
  const state = new SettingPageState();
  void state.start();

  const { operatorName } = loginInfo();
  const isStore = !Global.isHeadOffice;
  const open = (path: Path<StoreParams>) => () => Application.push(path, { data: Global.selectedStore });
  const help = () => Application.push(Routes.storeAuthWebPage, { url: Api.HELP_CENTRE_URL, title: "帮助中心" });
  const copy = () => copyAndTell(state.store.merchantCode ?? "");
  const leave = async () => {
    if (!(await confirm("确认退出APP吗？"))) return;
    await Application.push(Routes.cateringLogin, {}, { clearStack: true });
    signOut();
  };

  const header = () => (
    <header class={css.header}>
      <div class={css.who}>
        <h1 class={css.store}>{state.store.merchantName}</h1>
        <p class={css.number}>
          商户号：{state.store.merchantCode}
          <button type="button" class={css.copy} onClick={copy}>
            <span>复制</span>
          </button>
        </p>
        <p>店员：{operatorName}</p>
      </div>
      {!isBrandAccount() && (
        <button type="button" class={css.setup} onClick={() => Application.push(Routes.storeSetupPage)}>
          <Picture name="ic_setting" size={24} />
          设置
        </button>
      )}
    </header>
  );

  return () => (
    <PageFrame title="">
      {header()}
      <LinearGroup>
        <LinearLayout label="收款记录" arrow onClick={open(Routes.order)} />
        <LinearLayout label="到账记录" arrow onClick={open(Routes.account)} />
      </LinearGroup>
      <LinearGroup>
        <SwitchLayout
          title="收款语音播报"
          icon="ic_tips"
          content="开启后，收款成功将通过语音告知收款金额"
          value={Global.enableReceiptSpeak}
          onChange={(value) => state.setReceiptSpeak(value)}
        />
        {isStore && (
          <SwitchLayout
            title="设备语音播报"
            content="开启后，商户使用其他设备收款也将通过语音告知"
            value={Global.enableDeviceSpeak}
            onChange={(value) => state.setDeviceSpeak(value)}
          />
        )}
        {isStore && <LinearLayout label="打印设置" arrow onClick={() => Application.push(Routes.printerSetting)} />}
      </LinearGroup>
      <LinearGroup>
        {isClerk() && <LinearLayout label="重置密码" arrow onClick={open(Routes.updatePassword)} />}
        <LinearLayout label="帮助中心" arrow onClick={help} />
        <LinearLayout label="关于我们" suffix={`版本号：${Global.appVersion}`} arrow />
      </LinearGroup>
      <LinearGroup>
        <LinearLayout label="退出账号" arrow onClick={leave} />
      </LinearGroup>
    </PageFrame>
  );
});
