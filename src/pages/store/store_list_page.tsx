import { Loaded } from "#/common/loaded";
import { PagedList } from "#/common/paged_list";
import { Button } from "#/common/widgets/button";
import { Card } from "#/common/widgets/card";
import { confirm } from "#/common/widgets/comm_dialog";
import { Hint } from "#/common/widgets/hint";
import { ListView } from "#/common/widgets/list_view";
import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import { SwipeRow } from "#/common/widgets/swipe_row";
import { OWN_CODE, type PayCodeList } from "#/model/retail_order/paycode_resp";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import { guarded } from "#/utils/guarded";
import { getOwnCode, getPlates, unbindPlate } from "./plates";
import css from "./store.module.css";

const open = ({ cacheKey, cacheUrl, merchantName }: PayCodeList) =>
  Application.push(Routes.qrCodeDetailPage, { from: 0, cacheKey, cacheUrl, cacheMsg: merchantName });

const face = (code: PayCodeList) => (
  <button type="button" class={css.plate} onClick={() => open(code)}>
    <span class={css.facts}>
      <strong>{code.merchantName}</strong>
      <span>码类型：{code.operatorId ? "收银员收款码" : "门店收款码"}</span>
      {code.cacheKey !== OWN_CODE && <span>编码：{code.cacheKey}</span>}
    </span>
    <Picture name="icon_code" size={40} />
  </button>
);

/** The store's own collection code, and the plates that are bound to it. */
export const StoreCodeListPage = page("StoreCodeListPage", () => {
  const own = new Loaded(getOwnCode);
  const plates = new PagedList(
    (pageNumber) => {
      if (pageNumber === 1 && !own.value) void own.load();
      return getPlates(pageNumber);
    },
    (plate) => plate.cacheKey,
  );

  const bind = async () => {
    if (await Application.pushForResult(Routes.qrCodePage)) void plates.reload({ fromTop: true });
  };
  const unbind = guarded(async (plate: PayCodeList) => {
    if (!(await confirm("", { title: "确定解绑？", danger: true }))) return;
    if ((await unbindPlate(plate.cacheKey)) !== "refused") void plates.reload();
  });

  const header = () => (
    <>
      <Hint text="空码牌首次绑定激活，已绑定左滑动解绑；" />
      {own.value && (
        <Card rows class={css.card}>
          {face(own.value)}
        </Card>
      )}
    </>
  );
  const row = (plate: PayCodeList) => (
    <Card rows key={plate.cacheKey ?? ""} class={css.card}>
      <SwipeRow actions={[{ label: "解绑", danger: true, onClick: () => unbind(plate) }]}>{face(plate)}</SwipeRow>
    </Card>
  );
  const actions = () => (
    <Button plain onClick={bind}>
      绑定
    </Button>
  );
  return () => (
    <PageFrame title="门店收款码" v-slots={{ actions }}>
      <ListView list={plates} row={row} empty="还没有绑定码牌" v-slots={{ header }} />
    </PageFrame>
  );
});
