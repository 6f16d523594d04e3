import { defineComponent, ref, shallowRef } from "vue";
import { bind } from "#/common/form";
import { Nothing } from "#/common/widgets/nothing";
import { SearchField } from "#/common/widgets/search_field";
import { SheetFrame } from "#/common/widgets/sheet";
import { Global } from "#/global";
import type { MerchantList } from "#/model/merchant_list_resp";
import { loadPinyinMatcher, matchesText } from "#/utils/pinyin";
import css from "./modal_store_list_page.module.css";

/** The head office's stores, searched by name or by its pinyin. */
export const ModalStoreListPage = defineComponent((props: { onSelect: (store: MerchantList) => void }) => {
  const search = ref("");
  // Until the pinyin table has loaded, and offline, only the name itself is searched.
  const matches = shallowRef(matchesText);
  loadPinyinMatcher().then(
    (matcher) => {
      matches.value = matcher;
    },
    () => {},
  );

  return () => {
    const stores = Global.merchantList.filter(({ merchantName }) => matches.value(merchantName ?? "", search.value));
    return (
      <SheetFrame title="门店列表" tall padded>
        <div class={css.search}>
          <SearchField placeholder="输入门店名称" {...bind(search, "value")} />
        </div>
        <ul>
          {stores.map((store) => (
            <li key={store.merchantCode ?? ""}>
              <button type="button" class={css.row} onClick={() => props.onSelect(store)}>
                {store.merchantName}
              </button>
            </li>
          ))}
        </ul>
        {stores.length === 0 && <Nothing text="没有找到门店" />}
      </SheetFrame>
    );
  };
});
