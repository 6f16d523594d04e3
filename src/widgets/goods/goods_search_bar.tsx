import { defineComponent } from "vue";
import { isJustScanned, useHardwareScanner } from "#/common/hardware_scanner";
import { Button } from "#/common/widgets/button";
import { SearchButton } from "#/common/widgets/search_field";
import * as Application from "#/router/application";
import { usePage } from "#/router/page";
import { Routes } from "#/router/routes";
import css from "./goods_search_bar.module.css";

/**
 * The search bar above a goods list. It calls `onSearch` with "" when tapped, or with the code from the camera or a hardware scanner,
 * which `isScan` tells apart.
 */
export const GoodsSearchBar = defineComponent((props: { onSearch: (barcode: string, isScan: boolean) => unknown }) => {
  useHardwareScanner(usePage(), (code) => props.onSearch(code, true));
  const scan = async () => {
    const code = await Application.pushForResult(Routes.scanPage);
    if (code) await props.onSearch(code, isJustScanned(code));
  };
  return () => (
    <div class={css.bar}>
      <SearchButton text="请输入商品条码" class={css.field} onClick={() => props.onSearch("", false)} />
      <Button plain icon="ic_scan" aria-label="扫码" onClick={scan} />
    </div>
  );
});
