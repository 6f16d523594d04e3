/*
 * Lets the user check a bill's goods, pick a supplier and stock the bill in.
 * WeShopRecordCreateState owns the cart, the supplier and the progress; the page draws them and
 * passes button presses back to it. A locked state stops the editing of goods and the sync, while
 * any progress freezes the supplier.
 */
import { ref } from "vue";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { Card } from "#/common/widgets/card";
import { LinearGroup, LinearLayout } from "#/common/widgets/form_rows";
import { PageFrame } from "#/common/widgets/page_frame";
import type { WeShopRecord } from "#/model/weshop/weshop_record_list_resp";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import { guarded } from "#/utils/guarded";
import { CartTotals, GoodsLines } from "#/widgets/stock/goods_lines";
import { ChoiceRow } from "#/widgets/stock/head_rows";
import { mayGiveUp } from "#/widgets/stock/line_actions";
import { billGoods, contactRows, deliveryRows } from "./weshop_bill";
import css from "./weshop_record_create_page.module.css";
import { WeShopRecordCreateState } from "./weshop_record_create_state";

/** Turns a micro-shop's bill into a stock-in document. */
export const WeShopRecordCreatePage = page<{ weShopRecord: WeShopRecord }, true>(
  "WeShopRecordCreatePage",
  ({ weShopRecord: bill }, self) => {
    const state = new WeShopRecordCreateState(bill);
    const goods = billGoods(state.cart);
    const showsMore = ref(false);
    // A locked state is left without a question; otherwise mayGiveUp decides, and the page closes
    // if it agrees. The result is true here as well, so the opener cannot tell leaving from a
    // finished stock-in.
    self.onLeave(async () => (state.isLocked || (await mayGiveUp(state.cart))) && self.close(true));

    // Sync and stock-in share this one guard instead of having one each, so both buttons must keep
    // going through it.
    const act = guarded((change: () => Promise<unknown>) => change());
    // A falsy result from audit leaves the page open, and the user can press 入库 again to go on
    // from the kept progress.
    const stockIn = async () => (await state.audit()) && self.close(true);
    const chooseSupplier = async () => {
      // If the selection page gives back null or undefined, the supplier chosen before stays.
      state.supplier = (await Application.pushForResult(Routes.supplierSelectedPage)) ?? state.supplier;
    };
    const toggle = () => {
      showsMore.value = !showsMore.value;
    };

    const bottom = () => (
      <BottomBar>
        <CartTotals counting={goods} where="form" />
        <Button
          look="second"
          disabled={state.isLocked || state.cart.length === 0}
          onClick={() => act(() => state.syncGoods())}
        >
          同步商品
        </Button>
        <Button onClick={() => act(stockIn)}>入库</Button>
      </BottomBar>
    );
    // Progress without a recordId freezes the supplier but shows no notice, because it is then
    // unknown whether the document exists.
    return () => (
      <PageFrame title="新建自采入库单" v-slots={{ bottom }}>
        {state.progress?.recordId != null && (
          <p class={css.unfinished}>此单的入库单已经建立。点“入库”继续完成，商品不会重复入库。</p>
        )}
        <LinearGroup>
          <ChoiceRow
            label="供应商"
            placeholder="请选择供应商"
            value={state.supplier?.supplierName}
            frozen={state.progress !== null}
            onChoose={chooseSupplier}
          />
          <LinearLayout label="门店/编码" value={bill.merchantCode} />
          {[...deliveryRows(bill), ...(showsMore.value ? contactRows(bill) : [])].map((row) => (
            <LinearLayout key={row.label} {...row} />
          ))}
          <Button
            plain
            small
            class={css.more}
            icon={showsMore.value ? "ic_arrow_top" : "ic_arrow_bottom"}
            onClick={toggle}
          >
            {showsMore.value ? "收起" : "更多信息"}
          </Button>
        </LinearGroup>
        <Card rows title="商品明细">
          <GoodsLines counting={goods} editable={!state.isLocked} dropsZero empty="暂无商品" />
        </Card>
      </PageFrame>
    );
  },
);
