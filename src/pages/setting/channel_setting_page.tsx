import { LinearGroup, LinearLayout, SwitchLayout } from "#/common/widgets/form_rows";
import { LoadedView } from "#/common/widgets/loaded_view";
import { PageFrame } from "#/common/widgets/page_frame";
import { page } from "#/router/page";
import { summaryOf } from "./business_hours";
import { showBusinessHours } from "./business_hours_setting_page";
import { type Channel, ChannelSettingState, DINE_IN, PICKUP, TAKEAWAY } from "./channel_setting_state";
import css from "./store_setup.module.css";

/** The settings of one sales channel. Every change is saved at once. */
function channelSettings(channel: Channel) {
  const state = new ChannelSettingState(channel);
  void state.config.load();

  const editHours = async () => {
    const entries = await showBusinessHours(state.hours);
    if (entries) await state.setHours(entries);
  };

  const draw = () => (
    <>
      <h2 class={css.caption}>营业设置</h2>
      <LinearGroup>
        <SwitchLayout title={channel.switchTitle} value={state.isOn} onChange={(isOn) => state.setOn(isOn)} />
        {state.isOn && <LinearLayout label="营业时间" value={summaryOf(state.hours)} arrow onClick={editHours} />}
        {state.isOn && state.isAcceptedByHand !== undefined && (
          <SwitchLayout
            title="手动接单"
            value={state.isAcceptedByHand}
            onChange={(isOn) => state.setAcceptedByHand(isOn)}
          />
        )}
      </LinearGroup>
    </>
  );

  return () => (
    <PageFrame title={channel.title} backText="门店设置">
      <LoadedView loaded={state.config} what={channel.title} draw={draw} />
    </PageFrame>
  );
}

export const DineinSetupPage = page("DineinSetupPage", () => channelSettings(DINE_IN));
export const TakeawaySettingPage = page("TakeawaySettingPage", () => channelSettings(TAKEAWAY));
export const PickupSettingPage = page("PickupSettingPage", () => channelSettings(PICKUP));
