import { defineComponent } from "vue";
import { type Checks, passes } from "#/common/form";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import type { Context } from "#/common/widgets/context";
import { LinearLayout } from "#/common/widgets/form_rows";
import { PageFrame } from "#/common/widgets/page_frame";
import { Global, loginInfo } from "#/global";
import * as Application from "#/router/application";
import { usePage } from "#/router/page";
import type { Path } from "#/router/path";
import type { InventorySelectParams, InventoryStoreParams } from "#/router/routes/inventory";
import { InventoryGoodsManager as cart } from "#/services/inventory/inventory_goods_manager";
import { queryMerchantListWithShowBottomSheet } from "#/widgets/filter/order_filter_util";
import css from "./inventory.module.css";

/** Empties the cart for a new document: of the list's store for a head office, else of the account's own. */
export const beginDocument = (store: InventoryStoreParams) =>
  cart.setInventoryStockRecord(Global.isHeadOffice ? store : loginInfo());

/**
 * The check that a store is chosen. When editing, a missing store passes: a saved document may come without one, and an update
 * sends none.
 */
export const storeCheck = (isEdit: boolean) =>
  (isEdit ? cart.inventoryStockRecord.merchantCode === loginInfo().appId : !cart.hasStore) && "请先选择门店";

/** The store that is counted; only a head office has a choice. */
export const CountedStoreRow = defineComponent(() => {
  const head = cart.inventoryStockRecord;
  const choose = async () => {
    const store = await queryMerchantListWithShowBottomSheet(head.merchantCode);
    if (!store) return;
    // Lines that were counted already carry the former store's book stock.
    if (store.merchantCode !== head.merchantCode) cart.clear();
    Object.assign(head, { merchantCode: store.merchantCode, merchantName: store.merchantName, checkNo: null });
  };
  return () => (
    <LinearLayout
      label="盘点机构"
      required
      value={cart.hasStore ? head.merchantName : null}
      placeholder="请选择盘点机构"
      arrow={Global.isHeadOffice}
      onClick={Global.isHeadOffice ? choose : undefined}
    />
  );
});

interface Props {
  title: string;
  isEdit?: boolean;
  checks: (isEdit: boolean) => Checks;
  countingPage: Path<InventorySelectParams, true>;
}

/** The page before the counting, with the document's header rows as its children. It closes with the counting page's result. */
export const InventoryHead = defineComponent((props: Props, { slots }: Context) => {
  const self = usePage();
  const gotoInventorySelectPage = async () => {
    if (!passes(props.checks(!!props.isEdit))) return;
    if (await Application.pushForResult(props.countingPage, { isEdit: props.isEdit })) self.close(true);
  };
  const bottom = () => (
    <BottomBar>
      <Button look="second" onClick={() => self.leave()}>
        取消
      </Button>
      <Button onClick={gotoInventorySelectPage}>{props.isEdit ? "继续盘点" : "开始盘点"}</Button>
    </BottomBar>
  );
  return () => (
    <PageFrame title={props.title} v-slots={{ bottom }}>
      <div class={css.head}>{slots.default?.()}</div>
    </PageFrame>
  );
});
