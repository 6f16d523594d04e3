import { reactive } from "vue";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { confirm } from "#/common/widgets/comm_dialog";
import { LinearGroup } from "#/common/widgets/form_rows";
import { Hint } from "#/common/widgets/hint";
import { LoadedView } from "#/common/widgets/loaded_view";
import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import { SwipeRow } from "#/common/widgets/swipe_row";
import textCss from "#/common/widgets/text.module.css";
import { loginInfo } from "#/global";
import type { EntrustShopDetails } from "#/model/entrust/entrust_shop_details";
import { BindType, type EntrustQRCode } from "#/model/entrust/qr_code";
import { toast } from "#/overlay/toast";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import type { EntrustQrCodeParams } from "#/router/routes/entrust";
import { Poster, type PosterContent, savePoster } from "#/widgets/poster/poster";
import css from "./entrust.module.css";
import { codeIn, EntrustQrCodePageState, SLOTS, type Slot } from "./entrust_qr_code_page_state";

const KINDS = {
  [BindType.door]: { title: "店铺门禁码", hint: "打开微信 扫码开门", unbound: "请先绑定店铺门禁码" },
  [BindType.cashier]: { title: "店铺收银台码", hint: "打开微信 扫码购物", unbound: "请先绑定店铺收银台码" },
  [BindType.leave]: { title: "离店码", hint: "打开微信 扫码离店", unbound: "请先绑定离店码" },
};

/** The code plates at a store's doors and its cashier desk. */
export const EntrustQrCodePage = page<StoreParams>("EntrustQrCodePage", ({ data }) => {
  const state = new EntrustQrCodePageState(data);
  const name = `${(data ?? loginInfo()).merchantName ?? ""}的店铺`;
  void state.shop.load();

  const bind = async (slot: Slot) => {
    const scanned = await Application.pushForResult(Routes.scanPage);
    if (scanned !== undefined) await state.bind(slot, scanned);
  };
  const unBind = async (code: EntrustQRCode) => (await confirm("确定解绑？", { danger: true })) && state.unBind(code);

  const card = (slot: Slot, code: EntrustQRCode | null) => {
    const open = () =>
      code ? Application.push(Routes.entrustQrCodeDetailsPage, { code, data }) : toast(KINDS[slot.bindType].unbound);
    return (
      <LinearGroup key={slot.typeText}>
        <SwipeRow actions={code ? [{ label: "解绑", danger: true, onClick: () => unBind(code) }] : []}>
          <div class={css.plate}>
            <button type="button" class={css.plateName} onClick={open}>
              <span>{name + (slot.suffix ?? "")}</span>
              <span class={textCss.quiet}>码类型：{slot.typeText}</span>
            </button>
            {code ? (
              <button type="button" class={css.plateCode} aria-label={`查看${slot.typeText}`} onClick={open}>
                <Picture name="icon_code" size={48} />
              </button>
            ) : (
              <Button small onClick={() => bind(slot)}>
                绑码
              </Button>
            )}
          </div>
        </SwipeRow>
      </LinearGroup>
    );
  };
  const draw = (shop: EntrustShopDetails) => SLOTS.map((slot) => card(slot, codeIn(slot, shop)));

  return () => (
    <PageFrame title="店铺门禁/收银台码">
      <Hint text="空码首次绑定激活，已绑定左滑动解绑；" />
      <LoadedView loaded={state.shop} what="门禁码" draw={draw} />
    </PageFrame>
  );
});

/** A bound plate's code, as a poster to save. */
export const EntrustQrCodeDetailsPage = page<EntrustQrCodeParams>("EntrustQrCodeDetailsPage", ({ code, data }) => {
  const { title, hint } = KINDS[code.bindType];
  const content = reactive<PosterContent>({
    heading: (data ?? loginInfo()).merchantName ?? "",
    slogan: "客服云值守，体验无人购",
    code: { picture: code.awsUrl },
    call: hint,
    footer: loginInfo().merchantName ?? "",
    marks: "shop",
  });
  const bottom = () => (
    <BottomBar>
      <Button onClick={() => savePoster(content, title)}>保存图片</Button>
    </BottomBar>
  );
  return () => (
    <PageFrame title={title} v-slots={{ bottom }}>
      <Poster content={content} />
    </PageFrame>
  );
});
