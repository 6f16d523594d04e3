import { reactive } from "vue";
import * as Api from "#/api/api";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { PageFrame } from "#/common/widgets/page_frame";
import { loginInfo } from "#/global";
import { page } from "#/router/page";
import { unlessFailed } from "#/services/lost_answer";
import { Poster, type PosterContent, savePoster } from "#/widgets/poster/poster";
import * as ShopManagementPresenter from "./presenter/shop_management_presenter";

/** The poster with which customers find the mall. */
export const ShopBuyCodePage = page("ShopBuyCodePage", () => {
  const name = loginInfo().merchantName ?? "";
  const content = reactive<PosterContent>({
    heading: name,
    slogan: "",
    code: { text: new URL(Api.MALL_ORDER_URL, location.href).href },
    call: "长按识别 扫码下单",
    footer: name,
    marks: "shop",
  });
  // The poster shows a fixed address, so it does not depend on this request.
  void unlessFailed(ShopManagementPresenter.getShopCode());

  const bottom = () => (
    <BottomBar>
      <Button onClick={() => savePoster(content, "店铺下单码")}>保存图片</Button>
    </BottomBar>
  );
  return () => (
    <PageFrame title="店铺下单码" v-slots={{ bottom }}>
      <Poster content={content} />
    </PageFrame>
  );
});
