import { bind } from "#/common/form";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { Card } from "#/common/widgets/card";
import { RemarkColumn } from "#/common/widgets/form_rows";
import { NetImage } from "#/common/widgets/net_image";
import { Nothing } from "#/common/widgets/nothing";
import { PageFrame } from "#/common/widgets/page_frame";
import { MerchantList } from "#/model/merchant_list_resp";
import type { CateringMember } from "#/model/order_meal/catering_member_list";
import { CartLine } from "#/pages/order_meal/goods/cart_line";
import { chooseCartMember } from "#/pages/order_meal/member/choose_member";
import { operateCartTable } from "#/pages/order_meal/operate_popup";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import { guarded } from "#/utils/guarded";
import css from "./order_meal_book_page.module.css";
import { OrderMealBookPageState } from "./order_meal_book_page_state";
import { Summary } from "./order_parts";

/** The cart once more, before the kitchen gets it. */
export const OrderMealBookPage = page("OrderMealBookPage", () => {
  const state = new OrderMealBookPageState();
  const { cart } = state;

  const chooseMember = () => chooseCartMember(cart);
  const operate = async () => {
    const operation = await operateCartTable();
    if (operation?.done !== "cleared") return;
    const { merchantCode, merchantName } = cart.orderMenuBean;
    const data = new MerchantList({ merchantCode, merchantName });
    await Application.push(Routes.orderSelectTablePage, { data }, { clearStack: true });
  };
  const place = guarded(async () => {
    const placed = await state.place();
    if (!placed) return;
    try {
      await Application.push(Routes.orderMealDetailPage, placed, { clearStack: true });
    } finally {
      cart.clearAll();
    }
  });

  const memberCard = ({ headImgUrl, memberName, mobile }: CateringMember) => (
    <Card title="会员信息" rows>
      <div class={css.member}>
        <NetImage src={headImgUrl} size={40} fallback="ic_user_icon" style={{ borderRadius: "var(--radius-round)" }} />
        <p class={css.text}>
          <strong>{memberName}</strong>
          <span>{mobile}</span>
        </p>
        {!cart.isAppendOrder && (
          <Button plain icon="ic_attr_del" aria-label="移除会员" onClick={() => cart.setCateringMember(null)} />
        )}
      </div>
    </Card>
  );
  const actions = () =>
    !cart.isAppendOrder && (
      <>
        <Button plain onClick={chooseMember}>
          会员
        </Button>
        <Button plain onClick={operate}>
          操作
        </Button>
      </>
    );
  const bottom = () => (
    <BottomBar>
      <Button onClick={place}>{cart.isAppendOrder ? "确定加菜" : "立即下单"}</Button>
    </BottomBar>
  );
  return () => (
    <PageFrame title={`下单_${cart.orderMenuBean.table?.tableName ?? ""}`} v-slots={{ actions, bottom }}>
      {cart.cateringMember && memberCard(cart.cateringMember)}
      <div class={css.head}>
        <Summary amount={cart.amount} count={cart.totalCount} />
        <Button plain look="danger" disabled={!cart.goodsList.length} onClick={() => cart.clear()}>
          清空
        </Button>
      </div>
      {!cart.isAppendOrder && (
        <Card rows>
          <RemarkColumn class={css.flush} placeholder="整单备注（选填）" {...bind(state, "remark")} />
        </Card>
      )}
      <Card title="菜品详情" rows>
        <div class={css.flush}>
          {cart.goodsList.map((line) => (
            <CartLine key={line.identity} line={line} packable />
          ))}
          {cart.goodsList.length === 0 && <Nothing text="还没有选择菜品" />}
        </div>
      </Card>
    </PageFrame>
  );
});
