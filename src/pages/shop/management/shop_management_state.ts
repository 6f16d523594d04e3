import { Loaded } from "#/common/loaded";
import type { MerchantList } from "#/model/merchant_list_resp";
import { MODE, ShopManagementSettingBean } from "#/model/shop/management/shop_management_setting_bean";
import * as ShopManagementPresenter from "#/pages/shop/presenter/shop_management_presenter";
import type { ShopModes } from "#/router/routes/shop";
import { sendOrLookUp } from "#/services/lost_answer";
import { guarded } from "#/utils/guarded";
import { Observed } from "#/utils/observed";
import { obtainAllDayData } from "./hours";

export type HoursList = "mallSelfPickTimeList" | "mallImmediateDeliveryTimeList";
type Changes = Partial<ShopManagementSettingBean>;

const switched = (isOn: boolean) => (isOn ? MODE.on : MODE.off);
/** A mode that is switched on begins with the whole day. */
const firstHours = (isOn: boolean) => (isOn ? [obtainAllDayData()] : null);

export const modesOf = (rules: ShopManagementSettingBean): ShopModes => ({
  selfRaisingSwitch: rules.mallSelfPickTimeSwitch === MODE.on,
  takeoutSwitch: rules.mallImmediateDeliveryTimeSwitch === MODE.on,
  selfLocalSwitch: rules.tableStatus === MODE.on,
  takeoutSwitchVal: rules.mallImmediateDeliveryTimeList?.[0] ?? null,
});

/** The operating modes of a store's mall. Every change is saved at once, as the whole record. */
export class ShopManagementState extends Observed {
  readonly rules = new Loaded(() => ShopManagementPresenter.managementSettingDetails(this.store));

  constructor(private readonly store: MerchantList | null) {
    super();
  }

  /** For the mall's home. Dine-in counts only together with pickup, and delivery hours only while delivery is on. */
  get result(): ShopModes | undefined {
    if (!this.rules.value) return undefined;
    const modes = modesOf(this.rules.value);
    return {
      ...modes,
      selfLocalSwitch: modes.selfRaisingSwitch && modes.selfLocalSwitch,
      takeoutSwitchVal: modes.takeoutSwitch ? modes.takeoutSwitchVal : null,
    };
  }

  switchSelfRaising(isOn: boolean) {
    return this.save({
      mallSelfPickTimeSwitch: switched(isOn),
      mallSelfPickTimeList: firstHours(isOn),
      tableStatus: MODE.off,
    });
  }

  switchTakeout(isOn: boolean) {
    return this.save({
      mallImmediateDeliveryTimeSwitch: switched(isOn),
      mallImmediateDeliveryTimeList: firstHours(isOn),
    });
  }

  switchSelfLocal(isOn: boolean) {
    return this.save({ tableStatus: switched(isOn) }, { showsAtOnce: false });
  }

  /** One save at a time, so that a refused change is never part of the next one. */
  readonly save = guarded(
    async (changes: Changes, { showsAtOnce }: { showsAtOnce: boolean } = { showsAtOnce: true }) => {
      const before = this.rules.value;
      if (!before) return;
      const after = Object.assign(new ShopManagementSettingBean(before), changes);
      if (showsAtOnce) this.rules.set(after);
      const { state } = await sendOrLookUp({
        what: null, // the reload shows the actual outcome
        send: () => ShopManagementPresenter.managementSetting(this.store, after),
      });
      if (state === "unknown") await this.rules.reload();
      else this.rules.set(state === "done" ? after : before);
    },
  );
}
