import { Card } from "#/common/widgets/card";
import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import { loginInfo } from "#/global";
import type { PictureName } from "#/resource/pictures";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import { openChannelAuth } from "#/services/channel_auth";
import { isHeadOfficeOperator } from "#/services/store_scope";
import css from "./coupon_tripartite_bind_page.module.css";

/** A platform without a `channel` is bound by entering its shop id; the others on their own web page. */
const PLATFORMS: { name: string; picture: PictureName; channel?: number }[] = [
  { name: "抖音团购", picture: "ic_tripartite_tiktok" },
  { name: "美团外卖", picture: "ic_tripartite_meituan", channel: 2 },
  { name: "饿了么", picture: "ic_tripartite_eleme", channel: 3 },
  { name: "美团团购", picture: "ic_tripartite_dazhong", channel: 4 },
];

/** Binds the store to the platforms whose coupons it takes. */
export const CouponTripartiteBindPage = page("CouponTripartiteBindPage", () => {
  const bind = (channel?: number) =>
    channel === undefined
      ? Application.push(Routes.tikTokPoiBindPage)
      : openChannelAuth(channel, isHeadOfficeOperator() ? undefined : loginInfo().merchantCode);
  return () => (
    <PageFrame title="绑定门店" backText="核销券">
      <Card rows title="选择绑定平台">
        {PLATFORMS.map(({ name, picture, channel }) => (
          <button key={name} type="button" class={css.platform} onClick={() => bind(channel)}>
            <Picture name={picture} size={40} />
            <span class={css.name}>
              <strong>{name}</strong>
              <span>点击绑定</span>
            </span>
            <Picture name="ic_mini_arrow_right" size={16} />
          </button>
        ))}
      </Card>
    </PageFrame>
  );
});
