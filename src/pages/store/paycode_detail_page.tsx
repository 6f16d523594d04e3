/*
 * Shows one code as a poster that can be saved, with its link to copy. The origin given in the
 * route picks a set of texts, and the poster content is built once from it and the cached values;
 * the screen and the saved picture both use that content.
 */
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { confirm } from "#/common/widgets/comm_dialog";
import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import { OWN_CODE } from "#/model/retail_order/paycode_resp";
import { toast } from "#/overlay/toast";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import type { CodeParams } from "#/router/routes/retail_order";
import { copyAndTell } from "#/services/copy";
import { Poster, type PosterContent, savePoster } from "#/widgets/poster/poster";
import css from "./store.module.css";

/**
 * Handed to savePoster for the collection code. The toast follows only when the user accepts the
 * offer.
 */
async function offerPlates() {
  const content = () => (
    <>
      <div class={css.offer}>
        <Picture name="icon_code" size={64} />
      </div>
      你可购买官方收款码，无需打印
    </>
  );
  // The app has no page that sells plates.
  if (await confirm("", { title: "保存成功", content, okButton: "去购买" })) toast("请联系客服购买官方收款码");
}

const COLLECTION = { title: "门店收款码", line: "扫码付款", save: "保存收款码图片", tellSaved: offerPlates };
/**
 * Saving a membership code brings no offer of plates.
 */
const MEMBERSHIP = { title: "门店会员码", line: "领取会员", save: "保存门店会员码", tellSaved: undefined };

/** A collection code or the member card's code, as a poster to save. */
export const PayCodeDetailPage = page<CodeParams>("PayCodeDetailPage", ({ from, cacheKey, cacheUrl, cacheMsg }) => {
  // Only 0 means a collection code; any other origin, a missing one included, is treated as
  // membership.
  const { title, line, save, tellSaved } = from === 0 ? COLLECTION : MEMBERSHIP;
  // The number is noted for a plate only: key "8826" gives 编码:8826, while the store's own code or
  // an absent key gives an empty note.
  const content: PosterContent = {
    heading: "鸥屿管家",
    line,
    code: { text: cacheUrl ?? "" },
    note: cacheKey && cacheKey !== OWN_CODE ? `编码:${cacheKey}` : "",
    call: cacheMsg ?? "",
    footer: "鸥屿管家，智慧您的收银",
    marks: "wallets",
  };
  // The stack is cleared, so going back from home does not return to this poster.
  const goHome = () => Application.push(Routes.home, {}, { clearStack: true });
  const actions = () => (
    <Button plain onClick={() => copyAndTell(cacheUrl ?? "")}>
      复制链接
    </Button>
  );
  const bottom = () => (
    <BottomBar>
      <Button plain icon="ic_tabbar_home" aria-label="返回首页" onClick={goHome} />
      <Button onClick={() => savePoster(content, title, tellSaved)}>{save}</Button>
    </BottomBar>
  );
  return () => (
    <PageFrame title={title} v-slots={{ actions, bottom }}>
      <Poster content={content} />
    </PageFrame>
  );
});
