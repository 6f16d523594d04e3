/*
 * Shows one member's profile, figures, best-bought goods and coupons, and leads to the pages that
 * change them. The member passed in is drawn at once while the state loads fresh data. The render
 * functions read from the state each time, so a reload shows up without further steps here. Links
 * hand the state's current member to the next page, and what such a page may have changed is read
 * again through reloadAll().
 */
import { keepsFresh } from "#/common/keeps_fresh";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { Card } from "#/common/widgets/card";
import { FigureGrid } from "#/common/widgets/figure_grid";
import { LoadedView } from "#/common/widgets/loaded_view";
import { PageFrame } from "#/common/widgets/page_frame";
import { Tag } from "#/common/widgets/tag";
import textCss from "#/common/widgets/text.module.css";
import type { Items } from "#/model/member/coupon_resp";
import type { AllList } from "#/model/member/goodsrank_resp";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { Path } from "#/router/path";
import { Routes } from "#/router/routes";
import type { MemberParams } from "#/router/routes/member";
import { getSecureTextWithPhoneNum } from "#/services/common_util";
import { formatDateStr } from "#/utils/date_util";
import { CouponCell } from "./coupon/coupon_cell";
import { giveCoupons } from "./coupon/give_coupons";
import shared from "./member.module.css";
import css from "./member_new_detail_page.module.css";
import { MemberNewDetailPageState } from "./member_new_detail_page_state";
import { balanceText, Person } from "./member_parts";
import { onLatePayment } from "./storage/member_bill";

/**
 * A time that is missing or formats to an empty text gives the absent sign: "-" by default, "_"
 * for the last visit.
 */
const dayOf = (time: string | null, absent = "-") => formatDateStr(time, "yyyy-MM-dd") || absent;

const drawRanking = (goods: AllList[]) =>
  goods.length === 0 ? (
    <p class={css.none}>暂无购买记录</p>
  ) : (
    goods.map(({ goodsName, goodsQuantity }, i) => (
      <p key={i} class={css.rank}>
        <span>{`${i + 1}.  ${goodsName ?? ""} (${goodsQuantity ?? 0})`}</span>
        <span>{` (${goodsQuantity ?? 0})`}</span>
      </p>
    ))
  );

/**
 * The index serves as key, since a member may hold the same coupon more than once. The surrounding
 * block is drawn even without coupons and then holds the message.
 */
const drawCoupons = (coupons: Items[]) => (
  <div class={css.coupons}>
    {coupons.map((coupon, i) => (
      <CouponCell key={i} coupon={coupon} />
    ))}
    {coupons.length === 0 && <p class={css.none}>暂无优惠券</p>}
  </div>
);

/** A member's profile, balances and purchases, with links to change them. */
export const MemberNewDetailPage = page<MemberParams>("MemberNewDetailPage", (params) => {
  const state = new MemberNewDetailPageState(params.member);
  // Not awaited: the page appears with the passed member, and each part fills in when its own
  // request is answered.
  void state.load();
  // A late payment changes the member's figures, so reading the member is enough; labels and
  // coupons are not fetched again.
  onLatePayment(() => state.reload());

  // keepsFresh calls a method named reload, and the state's own reload() reads just the member.
  // The wrapper puts the wider reloadAll() in its place.
  keepsFresh({ reload: () => state.reloadAll() });

  // Passes state.member and not params.member, so that the next page starts from the latest read
  // and also takes over a figure that is known to be outdated.
  const visit = <Result,>(path: Path<MemberParams, Result>) => Application.push(path, { member: state.member });
  const link = (text: string, path: Path<MemberParams>, place = css.link) => (
    <Button plain small look="main" class={place} onClick={() => visit(path)}>
      {text}
    </Button>
  );
  // The button shows nothing but an icon, so the label is what a screen reader announces.
  const editIcon = (label: string, onClick: () => unknown) => (
    <Button plain icon="ic_edit" class={css.edit} aria-label={label} onClick={onClick} />
  );

  // The member is taken from the state inside the function, because a reload may replace the
  // object; one taken during setup would stay the old one. Until labels have arrived, or if there
  // are none, a plain word fills their place.
  const header = () => {
    const { member } = state;
    return (
      <header class={css.header}>
        <Person picture={member.headImgUrl} size={57}>
          <div class={css.title}>
            <h2 class={shared.name}>{state.name}</h2>
            <Tag text={member.levelName ?? ""} tone="pending" />
            {editIcon("编辑会员", () => visit(Routes.memberEdit))}
          </div>
          <div class={css.labels}>
            {state.labels.value?.map(({ crowdId, crowdName }) => (
              <Tag key={String(crowdId)} text={crowdName ?? ""} />
            ))}
            {!state.labels.value?.length && <span>标签</span>}
            {editIcon("编辑标签", () => visit(Routes.memberLabel))}
          </div>
          <p>手机：{getSecureTextWithPhoneNum(member.mobile)}</p>
          <p>生日：{dayOf(member.birthday)}</p>
          <p>注册时间：{dayOf(member.openCardDate)}</p>
        </Person>
      </header>
    );
  };

  // Returns three blocks, each drawn as a card of its own. Balance, gift balance, points and
  // coupon count go through the state, which can withhold them: points that could not be read
  // again after a change read "--". The sums further down are taken directly from the member, with
  // a missing order count as 0.
  const figures = () => {
    const { member } = state;
    const balance = (
      <>
        <p class={textCss.quiet}>赠送余额：{state.figure(({ giftBalance }) => balanceText(giftBalance))}</p>
        {link("充值", Routes.memberStorage)}
      </>
    );
    return [
      [
        { label: "余额(元)", value: state.balance, below: balance },
        { label: "积分", value: state.points, below: link("查看", Routes.memberPointModify) },
      ],
      [
        { label: "会员权益", value: 0 },
        {
          label: "优惠券(张)",
          value: state.figure(({ couponCount }) => couponCount),
          below: link("查看", Routes.memberCoupon),
        },
      ],
      [
        { label: "总消费金额(元)", value: balanceText(member.accumulationConsume) },
        { label: "消费订单数", value: member.consumTimes ?? 0 },
        { label: "客单价(元)", value: state.average },
        { label: "上次到店时间", value: dayOf(member.lastConsumDate, "_") },
      ],
    ];
  };

  // Giving coupons is called directly and gets the member, while the recharge is a page reached
  // through visit().
  const bottom = () => (
    <BottomBar>
      <Button look="second" onClick={() => visit(Routes.memberStorage)}>
        充值
      </Button>
      <Button onClick={() => giveCoupons(state.member)}>发优惠券</Button>
    </BottomBar>
  );

  return () => (
    <PageFrame title="用户详情" background="var(--accent-fill)" onColor v-slots={{ bottom }}>
      <div class={css.page}>
        {header()}
        {figures().map((block, i) => (
          <Card key={i}>
            <FigureGrid figures={block} />
          </Card>
        ))}
        <Card rows title="历史购买排行(件)">
          <LoadedView loaded={state.ranking} what="购买排行" draw={drawRanking} />
        </Card>
        <Card title="优惠券" v-slots={{ action: () => link("查看", Routes.memberCoupon, css.more) }}>
          <LoadedView loaded={state.coupons} what="优惠券" draw={drawCoupons} />
        </Card>
      </div>
    </PageFrame>
  );
});
