import * as Api from "#/api/api";
import { keepsToday } from "#/common/keeps_fresh";
import { Button } from "#/common/widgets/button";
import { LinearGroup, LinearLayout } from "#/common/widgets/form_rows";
import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import { RefreshView } from "#/common/widgets/refresh_view";
import type { PictureName } from "#/resource/pictures";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { Path, StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { getGatingDeviceList } from "#/services/entrust/gating_devices";
import { dial } from "#/services/phone";
import { EntrustPageState } from "./entrust_page_state";
import { MainHeadWidget } from "./widget/main_head_widget";

const row = (label: string, picture: PictureName, onClick: () => unknown) => (
  <LinearLayout label={label} arrow onClick={onClick} v-slots={{ icon: () => <Picture name={picture} size={26} /> }} />
);

/** The home of the unattended-store service. */
export const EntrustPage = page<StoreParams>("EntrustPage", ({ data = null }) => {
  const state = new EntrustPageState(data);
  void state.show(data);
  keepsToday(state);

  const open = (path: Path<StoreParams>) => () => Application.push(path, { data: state.store });
  // A refund that was approved there changes today's figures.
  const openAndReload = (path: Path<StoreParams>) => async () => {
    await Application.pushForResult(path, { data: state.store });
    await state.reload();
  };
  const actions = () => (
    <Button plain disabled={state.isModeUnknown} onClick={() => state.openSlots()}>
      托管设置
    </Button>
  );

  return () => (
    <PageFrame title="托管服务" v-slots={{ actions }}>
      <RefreshView onRefresh={() => state.reload()}>
        <MainHeadWidget state={state} />
        <LinearGroup>
          {row("托管数据", "ic_menu_data", open(Routes.entrustReportPage))}
          {row("托管记录", "ic_menu_support", open(Routes.entrustRecordPage))}
          {row("托管订单", "ic_menu_list", open(Routes.entrustOrderPage))}
        </LinearGroup>
        <LinearGroup>
          {row("视频监控", "ic_menu_monitor", () => getGatingDeviceList(state.store?.merchantCode ?? ""))}
          {row("出入记录", "ic_menu_visits", openAndReload(Routes.inAndOutRecordPage))}
          {row("调款单", "ic_entrust_receipt", openAndReload(Routes.entrustRevisePricePage))}
        </LinearGroup>
        <LinearGroup>
          {row("店铺门禁/收银台码", "ic_menu_codepay", open(Routes.entrustQrCodePage))}
          {Api.SERVICE_PHONE &&
            row(`客服电话：${Api.SERVICE_PHONE}`, "ic_entrust_phone", () => dial(Api.SERVICE_PHONE))}
        </LinearGroup>
      </RefreshView>
    </PageFrame>
  );
});
