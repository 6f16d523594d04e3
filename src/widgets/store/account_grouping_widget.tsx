import { defineComponent } from "vue";
import { Line } from "#/common/widgets/lines";
import { Picture } from "#/common/widgets/picture";
import { showSheet } from "#/common/widgets/sheet";
import { Global } from "#/global";
import type { MerchantList } from "#/model/merchant_list_resp";
import { toast } from "#/overlay/toast";
import { actsForStore } from "#/services/store_scope";
import { queryMerchantListAndShowBottomSheet } from "#/widgets/filter/order_filter_util";
import css from "./account_grouping_widget.module.css";
import { ModalStoreListPage } from "./modal_store_list_page";

/** Offers a head office its stores: the chosen one, or undefined. Other accounts have no choice, and see nothing. */
export async function showMerchantBottomDialog(): Promise<MerchantList | undefined> {
  if (!Global.isHeadOffice) return undefined;
  return showSheet<MerchantList>((sheet) => () => (
    <ModalStoreListPage onSelect={(store: MerchantList) => sheet.close(store)} />
  ));
}

/** Lets the operator choose the store that home and workbench act for: true when one was chosen. */
export async function chooseStore(): Promise<boolean> {
  const store = await showMerchantBottomDialog();
  if (store) Global.selectedStore = store;
  return store !== undefined;
}

/** For what belongs to one store: true when it can open. Otherwise the operator is asked for a store, and taps again. */
export function checkStore(onChosen: () => unknown): boolean {
  if (actsForStore()) return true;
  toast("请先选择门店", { centered: true });
  void chooseStore().then((chosen) => chosen && onChosen());
  return false;
}

/** The title of a home: the store acted for, which a head office changes with a tap. */
export const StoreTitle = defineComponent((props: { store: MerchantList | null; onChoose: () => unknown }) => () => (
  <button type="button" class={css.title} disabled={!Global.isHeadOffice} onClick={props.onChoose}>
    <span class={css.name}>{(props.store ?? Global.loginResp)?.merchantName}</span>
    {Global.isHeadOffice && <Picture name="ic_arrow_bottom" size={20} />}
  </button>
));

/** A store's name below the title bar. With `onChoose` it has an arrow and takes a tap. */
export const StoreBar = defineComponent((props: { name?: string | null; onChoose?: () => unknown }) => () => (
  <>
    <Line />
    <button type="button" class={css.head} disabled={!props.onChoose} onClick={props.onChoose}>
      <span class={css.name}>{props.name}</span>
      {props.onChoose && <Picture name="ic_arrow_bottom" size={16} />}
    </button>
    <Line />
  </>
));

/** The name of the store acted for, above a list or report; a head office changes it with a tap. `withAll` offers 全部门店. */
export const MerchantHead = defineComponent(
  (props: { store: MerchantList | null; withAll?: boolean; onChange: (store: MerchantList) => unknown }) => {
    const ownName = () => (props.withAll ? "全部门店" : Global.loginResp?.merchantName);
    const choose = async () => {
      const store = await (props.withAll
        ? queryMerchantListAndShowBottomSheet(props.store?.merchantCode)
        : showMerchantBottomDialog());
      if (store) await props.onChange(store);
    };
    return () => Global.isHeadOffice && <StoreBar name={props.store?.merchantName ?? ownName()} onChoose={choose} />;
  },
);
