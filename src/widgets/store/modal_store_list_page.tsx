import { defineComponent, ref, shallowRef } from "vue";
import { bind } from "#/common/form";
import { PickerRow } from "#/common/widgets/list_picker";
import { LoadFailed } from "#/common/widgets/load_failed";
import { Nothing } from "#/common/widgets/nothing";
import { SearchField } from "#/common/widgets/search_field";
import { SheetFrame } from "#/common/widgets/sheet";
import { Global } from "#/global";
import type { MerchantList } from "#/model/merchant_list_resp";
import { getMerchant } from "#/services/store_list";
import { loadPinyinMatcher, matchesText } from "#/utils/pinyin";
import css from "./modal_store_list_page.module.css";

interface Props {
  /** The code of the store that is shown at present. */
  chosen?: string | null;
  onSelect: (store: MerchantList) => void;
}

/** The head office's stores, searched by name or by its pinyin. */
export const ModalStoreListPage = defineComponent((props: Props) => {
  const search = ref("");
  // Until the pinyin table has loaded, and offline, only the name itself is searched.
  const matches = shallowRef(matchesText);
  loadPinyinMatcher().then(
    (matcher) => {
      matches.value = matcher;
    },
    () => {},
  );

  const list = (all: MerchantList[]) => {
    const stores = all.filter(({ merchantName }) => matches.value(merchantName ?? "", search.value));
    return (
      <>
        <div class={css.search}>
          <SearchField placeholder="输入门店名称" {...bind(search, "value")} />
        </div>
        <ul class={css.stores}>
          {stores.map((store, i) => (
            <PickerRow
              key={store.merchantCode ?? ""}
              title={store.merchantName ?? ""}
              index={i}
              chosen={store.merchantCode === props.chosen}
              onChoose={() => props.onSelect(store)}
            />
          ))}
        </ul>
        {stores.length === 0 && <Nothing text="没有找到门店" />}
      </>
    );
  };
  return () => (
    <SheetFrame title="门店列表" tall padded>
      {Global.merchantList ? list(Global.merchantList) : <LoadFailed text="门店未能加载" onRetry={getMerchant} />}
    </SheetFrame>
  );
});
