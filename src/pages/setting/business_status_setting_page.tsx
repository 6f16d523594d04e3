import { Loaded } from "#/common/loaded";
import { confirm } from "#/common/widgets/comm_dialog";
import { LinearGroup } from "#/common/widgets/form_rows";
import { LoadedView } from "#/common/widgets/loaded_view";
import { PageFrame } from "#/common/widgets/page_frame";
import { BUSINESS_STATUSES, type BusinessStatusData, STATUS_DELETED } from "#/model/setting/store_business_resp";
import { page } from "#/router/page";
import { sendOrLookUp } from "#/services/lost_answer";
import { guarded } from "#/utils/guarded";
import { RadioRow } from "./radio_row";
import { requestStoreBusiness, requestStoreSave } from "./store_presenter";

export const BusinessStatusSettingPage = page("BusinessStatusSettingPage", () => {
  const business = new Loaded(requestStoreBusiness);
  void business.load();

  const choose = guarded(async (held: BusinessStatusData, status: number) => {
    if (status === STATUS_DELETED && !(await confirm("确认将门店状态设为“删除”吗？", { danger: true }))) return;
    const { state } = await sendOrLookUp({ what: null, send: () => requestStoreSave(status) });
    if (state === "done") held.merchantStatus = status;
    await business.reload();
  });

  const draw = (held: BusinessStatusData) => (
    <LinearGroup>
      {BUSINESS_STATUSES.map((label, status) => (
        <RadioRow
          key={label}
          label={label}
          chosen={status === held.merchantStatus}
          onChoose={() => choose(held, status)}
        />
      ))}
    </LinearGroup>
  );

  return () => (
    <PageFrame title="营业状态" backText="门店设置">
      <LoadedView loaded={business} what="营业状态" draw={draw} />
    </PageFrame>
  );
});
