import { LoadFailed } from "#/common/widgets/load_failed";
import { Picture } from "#/common/widgets/picture";
import { Global } from "#/global";
import type { MerchantList } from "#/model/merchant_list_resp";
import { open } from "#/overlay/stack";
import { getMerchant } from "#/services/store_list";
import css from "./store_filter_dialog.module.css";

/** Opens a dropdown of the head office and its stores below a filter bar. Without `chosen`, the signed-in merchant is marked. */
export function showStoreFilterDialog(bar: Element, chosen: MerchantList | null): Promise<MerchantList | undefined> {
  const marked = (chosen ?? Global.loginResp)?.merchantCode;
  const menu = open<MerchantList>({
    look: "dropdown",
    name: "选择门店",
    below: bar,
    draw: () => (
      <ul class={css.stores}>
        {Global.merchantList?.map((store) => (
          <li key={store.merchantCode ?? ""}>
            <button
              type="button"
              class={css.store}
              aria-pressed={store.merchantCode === marked}
              onClick={() => menu.close(store)}
            >
              {store.merchantName}
              {store.merchantCode === marked && <Picture name="ic_bottom_selected" size={20} />}
            </button>
          </li>
        ))}
        {Global.merchantList?.length === 0 && <li class={css.none}>没有找到门店</li>}
        {!Global.merchantList && (
          <li>
            <LoadFailed text="门店未能加载" onRetry={getMerchant} />
          </li>
        )}
      </ul>
    ),
  });
  return menu.result;
}
