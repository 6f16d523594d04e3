import { defineComponent, ref, shallowRef } from "vue";
import { SearchField } from "#/common/widgets/search_field";
import { Global } from "#/global";
import type { MerchantList } from "#/model/merchant_list_resp";
import { loadPinyin, type ToPinyin } from "#/utils/pinyin";
import css from "./modal_store_list_page.module.css";

/** The head office's stores, searched by name or by its pinyin. */
export const ModalStoreListPage = defineComponent((props: { onSelect: (store: MerchantList) => void }) => {
  const search = ref("");
  // Until the readings are there, the name itself is searched.
  const reading = shallowRef<ToPinyin>((text) => text.toLowerCase());
  void loadPinyin().then((toPinyin) => {
    reading.value = toPinyin;
  });
  const type = (text: string) => {
    search.value = text;
  };
  const found = () => {
    const wanted = reading.value(search.value);
    return Global.merchantList.filter(({ merchantName }) => reading.value(merchantName ?? "").includes(wanted));
  };

  return () => {
    const stores = found();
    return (
      <div class={css.sheet}>
        <h2 class={css.title}>门店列表</h2>
        <div class={css.search}>
          <SearchField value={search.value} placeholder="输入门店名称" onInput={type} />
        </div>
        <ul class={css.list}>
          {stores.map((store) => (
            <li key={store.merchantCode ?? ""}>
              <button type="button" class={css.row} onClick={() => props.onSelect(store)}>
                {store.merchantName}
              </button>
            </li>
          ))}
          {stores.length === 0 && <li class={css.none}>没有找到门店</li>}
        </ul>
      </div>
    );
  };
});
