import { Loaded } from "#/common/loaded";
import type { MerchantList } from "#/model/merchant_list_resp";
import { MODE, ShopManagementSettingBean } from "#/model/shop/management/shop_management_setting_bean";
import * as ShopManagementPresenter from "#/pages/shop/presenter/shop_management_presenter";
import type { ShopModes } from "#/router/routes/shop";
import { sendOrLookUp, unlessFailed } from "#/services/lost_answer";
import { guarded } from "#/utils/guarded";
import { Observed } from "#/utils/observed";
import { obtainAllDayData } from "./hours";

export type HoursList = "mallSelfPickTimeList" | "mallImmediateDeliveryTimeList";
type Changes = Partial<ShopManagementSettingBean>;
/** Another till may have turned a switch on already, and have set its hours. */
type ChangesOf = (rules: ShopManagementSettingBean) => Changes;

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
    const changes = {
      mallSelfPickTimeSwitch: switched(isOn),
      mallSelfPickTimeList: firstHours(isOn),
      tableStatus: MODE.off,
    };
    return this.save((rules) => (rules.mallSelfPickTimeSwitch === switched(isOn) ? {} : changes));
  }

  switchTakeout(isOn: boolean) {
    const changes = {
      mallImmediateDeliveryTimeSwitch: switched(isOn),
      mallImmediateDeliveryTimeList: firstHours(isOn),
    };
    return this.save((rules) => (rules.mallImmediateDeliveryTimeSwitch === switched(isOn) ? {} : changes));
  }

  switchSelfLocal(isOn: boolean) {
    return this.save(() => ({ tableStatus: switched(isOn) }), { showsAtOnce: false });
  }

  /**
   * One save at a time, so that a refused change is never part of the next one. The change goes onto the rules as they are by now, since
   * they are saved whole.
   */
  readonly save = guarded(
    async (changes: ChangesOf, { showsAtOnce }: { showsAtOnce: boolean } = { showsAtOnce: true }) => {
      const shown = this.rules.value;
      if (!shown) return;
      const changed = (rules: ShopManagementSettingBean) =>
        Object.assign(new ShopManagementSettingBean(rules), changes(rules));
      if (showsAtOnce) this.rules.set(changed(shown));
      const before = await unlessFailed(ShopManagementPresenter.managementSettingDetails(this.store));
      if (!before) return this.rules.set(shown);
      const after = changed(before);
      const { state } = await sendOrLookUp({
        what: null, // the reload shows the actual outcome
        send: () => ShopManagementPresenter.managementSetting(this.store, after),
      });
      if (state === "unknown") await this.rules.reload();
      else this.rules.set(state === "done" ? after : before);
    },
  );
}
