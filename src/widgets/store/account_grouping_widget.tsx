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

/** Lets a head office pick one of its stores; `shown` is marked. For other accounts it resolves to undefined without opening the sheet. */
export async function showMerchantBottomDialog(shown: MerchantList | null): Promise<MerchantList | undefined> {
  if (!Global.isHeadOffice) return undefined;
  const chosen = (shown ?? Global.loginResp)?.merchantCode;
  return showSheet<MerchantList>((sheet) => () => (
    <ModalStoreListPage chosen={chosen} onSelect={(store: MerchantList) => sheet.close(store)} />
  ));
}

/** Lets the operator choose the store that home and workbench act for: true when one was chosen. */
export async function chooseStore(): Promise<boolean> {
  const store = await showMerchantBottomDialog(Global.selectedStore);
  if (store) Global.selectedStore = store;
  return store !== undefined;
}

/**
 * Guards a function that needs a single store. If none is selected, it opens the store picker and returns false; the operator then
 * has to tap the function again.
 */
export function checkStore(onChosen: () => unknown): boolean {
  if (actsForStore()) return true;
  toast("请先选择门店"); // at the bottom: the stores to choose from take the rest of the sheet
  void chooseStore().then((chosen) => chosen && onChosen());
  return false;
}

/** The title of a home page: the current store's name. A head office can tap it to switch stores. */
export const StoreTitle = defineComponent((props: { store: MerchantList | null; onChoose: () => unknown }) => () => (
  <button type="button" class={css.title} disabled={!Global.isHeadOffice} onClick={props.onChoose}>
    <span class={css.name}>{(props.store ?? Global.loginResp)?.merchantName}</span>
    {Global.isHeadOffice && <Picture name="ic_arrow_bottom" size={20} />}
  </button>
));

/** A store's name below the title bar. With `onChoose` it has an arrow and can be tapped. */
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

/** The store picker above a list or report. Only a head office sees it. `withAll` adds the option 全部门店. */
export const MerchantHead = defineComponent(
  (props: { store: MerchantList | null; withAll?: boolean; onChange: (store: MerchantList) => unknown }) => {
    const ownName = () => (props.withAll ? "全部门店" : Global.loginResp?.merchantName);
    const choose = async () => {
      const store = await (props.withAll
        ? queryMerchantListAndShowBottomSheet(props.store?.merchantCode)
        : showMerchantBottomDialog(props.store));
      if (store) await props.onChange(store);
    };
    return () => Global.isHeadOffice && <StoreBar name={props.store?.merchantName ?? ownName()} onChoose={choose} />;
  },
);
