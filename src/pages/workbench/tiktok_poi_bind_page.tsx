import { ref } from "vue";
import * as Requests from "#/api/network/requests/workbench";
import { ONLY_200, toastEitherWay } from "#/common/base/base_presenter";
import { bind } from "#/common/form";
import { Button } from "#/common/widgets/button";
import { LinearGroup, LinearLayout } from "#/common/widgets/form_rows";
import { PageFrame } from "#/common/widgets/page_frame";
import { toast } from "#/overlay/toast";
import { page } from "#/router/page";
import { sendOrLookUp } from "#/services/lost_answer";
import { cateringStoreAsGiven } from "#/services/store_scope";
import { guarded } from "#/utils/guarded";
import { CHANNEL } from "./channel";
import css from "./tiktok_poi_bind_page.module.css";

/** Binds a store to its shop in Douyin, by the id that the shop has there. */
export const TikTokPoiBindPage = page<{ merchantCode?: string | null }>("TikTokPoiBindPage", ({ merchantCode }) => {
  const poi = ref("");
  const send = guarded(async () => {
    if (poi.value === "") {
      toast("请输入抖音POI", { centered: true });
      return;
    }
    const binding = {
      channel_shop_id: poi.value,
      channel_type: CHANNEL.douyin,
      bind_status: 1,
      merchant_code: cateringStoreAsGiven({ merchantCode }),
    };
    await sendOrLookUp({
      what: "绑定",
      advice: "可能已经成功，请再绑定一次。",
      send: async () => toastEitherWay(await Requests.requestStoreBind(binding), ONLY_200),
    });
  });
  return () => (
    <PageFrame title="抖音POI绑定">
      <div class={css.form}>
        <LinearGroup>
          <LinearLayout label="POI" placeholder="点击输入" {...bind(poi, "value")} />
        </LinearGroup>
      </div>
      <p class={css.help}>
        在抖音PC 端商家后台，找到“运营中心-团购管理-核销人管理-批量上传单门店-下载模版”，下载下来都是商家当前已经认领的
        POI 信息
      </p>
      <Button class={css.bind} onClick={send}>
        绑定
      </Button>
    </PageFrame>
  );
});
