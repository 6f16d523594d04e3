/*
 * Declares the fields of the stock filter: category, brand, lowest and highest stock, and goods
 * status. `showFilterPanel` copies `NO_FILTER` into a reactive object that the rows write to, and
 * its promise gives the values once confirmed. The list's own filter is therefore untouched while
 * the user is still choosing.
 */
import { bind } from "#/common/form";
import { LinearLayout } from "#/common/widgets/form_rows";
import { NumberField } from "#/common/widgets/number_field";
import { goodsStatusArray } from "#/resource/array_res";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import { openCategories } from "#/widgets/goods/category_manager_page";
import { showFilterPanel, TypeFilterPage } from "./filter_panel";
import { NO_FILTER, type StockFilter } from "./inventory_manager_page_state";
import css from "./stock.module.css";

/**
 * Coming back from the picker without a choice keeps the earlier category; only 重置 clears it. The
 * brand below works the same way.
 */
async function chooseCategory(chosen: StockFilter) {
  chosen.category = (await openCategories()) ?? chosen.category;
}

async function chooseBrand(chosen: StockFilter) {
  chosen.brand = (await Application.pushForResult(Routes.brandSelectedPage)) ?? chosen.brand;
}

/**
 * Two fields share one row label, so each gets its own spoken name from its placeholder. The
 * binding is spread last, so its properties win over those before it.
 */
const bound = (name: string, chosen: StockFilter, key: "minStock" | "maxStock") => (
  <NumberField class={css.bound} placeholder={name} {...{ "aria-label": name, id: undefined }} {...bind(chosen, key)} />
);

export const showInventoryFilterDialog = (below: Element) =>
  showFilterPanel(below, NO_FILTER, (chosen) => (
    <>
      <LinearLayout
        label="商品分类"
        value={chosen.category?.categoryName}
        placeholder="请选择"
        arrow
        onClick={() => chooseCategory(chosen)}
      />
      <LinearLayout
        label="品牌"
        value={chosen.brand?.brandName}
        placeholder="请选择"
        arrow
        onClick={() => chooseBrand(chosen)}
      />
      <LinearLayout label="实物库存">
        <span class={css.bounds}>
          {bound("最低", chosen, "minStock")}——{bound("最高", chosen, "maxStock")}
        </span>
      </LinearLayout>
      <TypeFilterPage title="商品状态" items={goodsStatusArray} {...bind(chosen, "goodsStatus")} />
    </>
  ));
