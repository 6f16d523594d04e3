import { LinearGroup, LinearLayout, SwitchLayout } from "#/common/widgets/form_rows";
import { LoadedView } from "#/common/widgets/loaded_view";
import { PageFrame } from "#/common/widgets/page_frame";
import type { ShopManagementSettingBean } from "#/model/shop/management/shop_management_setting_bean";
import css from "#/pages/shop/shop.module.css";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import type { ShopModes } from "#/router/routes/shop";
import { hoursText } from "./hours";
import { type HoursList, modesOf, ShopManagementState } from "./shop_management_state";

/** Pickup, dine-in and delivery: which of them the mall offers, and when. */
export const ShopManagementPage = page<StoreParams, ShopModes>("ShopManagementPage", ({ data = null }, self) => {
  const state = new ShopManagementState(data);
  void state.rules.load();
  self.onLeave(() => self.close(state.result));

  const draw = (rules: ShopManagementSettingBean) => {
    const { selfRaisingSwitch, takeoutSwitch, selfLocalSwitch } = modesOf(rules);
    const choose = async (list: HoursList) => {
      const chosen = await Application.pushForResult(Routes.shopManagementTimePage, { data: rules[list] ?? [] });
      if (chosen) await state.save(() => ({ [list]: chosen }));
    };
    const hours = (list: HoursList) => (
      <LinearLayout label="营业时间" arrow onClick={() => choose(list)}>
        <span class={css.hours}>{hoursText(rules[list]?.[0], "\n")}</span>
      </LinearLayout>
    );
    return (
      <div class={css.form}>
        <LinearGroup>
          <SwitchLayout
            title="顾客自提"
            content="顾客到门店自行提取"
            value={selfRaisingSwitch}
            onChange={(isOn) => state.switchSelfRaising(isOn)}
          />
          {selfRaisingSwitch && hours("mallSelfPickTimeList")}
          {selfRaisingSwitch && (
            <SwitchLayout content="堂食" value={selfLocalSwitch} onChange={(isOn) => state.switchSelfLocal(isOn)} />
          )}
        </LinearGroup>
        <LinearGroup>
          <SwitchLayout
            title="商家外送"
            content="可选择自行配送或三方配送"
            value={takeoutSwitch}
            onChange={(isOn) => state.switchTakeout(isOn)}
          />
          {takeoutSwitch && hours("mallImmediateDeliveryTimeList")}
        </LinearGroup>
      </div>
    );
  };
  return () => (
    <PageFrame title="经营方式">
      <LoadedView loaded={state.rules} what="经营方式" draw={draw} />
    </PageFrame>
  );
});
