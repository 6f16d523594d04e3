import { defineComponent } from "vue";
import { LinearLayout } from "#/common/widgets/form_rows";
import { PriceField } from "#/common/widgets/number_field";
import { Picture } from "#/common/widgets/picture";
import { CategoryItem, type GoodsSku } from "#/model/dish/dish_goods_resp";
import type { SkuPriceModel } from "#/model/dish/price_models";
import type { MerchantList } from "#/model/merchant_list_resp";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import css from "./dish_rows.module.css";

// Rows that the forms and editors of dishes share.

const PRICES = {
  skuPrice: ["售价", "请输入售价"],
  skuMemberPrice: ["会员价", "请输入会员价"],
  skuCostPrice: ["成本价", "请输入成本价"],
  skuPackFee: ["打包费", "请输入打包费"],
} as const;
type PriceName = keyof typeof PRICES;

/** Prices of an SKU. */
export const PriceRows = defineComponent(
  (props: {
    price: SkuPriceModel;
    /** Without it, all of them. */
    names?: PriceName[];
    /** What the price is called, where it is not that of an SKU. */
    label?: string;
  }) =>
    () => {
      const { price, names = Object.keys(PRICES) as PriceName[], label } = props;
      return names.map((name) => {
        const [title, hint] = PRICES[name];
        const isMain = name === "skuPrice";
        return (
          <LinearLayout
            key={name}
            label={isMain ? (label ?? title) : title}
            tips={isMain ? "*" : undefined}
            alignEnd
            suffix="元"
          >
            <PriceField
              value={price[name]}
              placeholder={hint}
              onChange={(value: number | null) => {
                price[name] = value;
              }}
            />
          </LinearLayout>
        );
      });
    },
);

/** An SKU's barcode, typed or scanned. */
export const BarcodeRow = defineComponent((props: { sku: GoodsSku }) => {
  const scan = async () => {
    const { sku } = props;
    sku.skuBarcode = (await Application.pushForResult(Routes.scanPage)) ?? sku.skuBarcode;
  };
  return () => (
    <LinearLayout
      label="条码"
      alignEnd
      inputmode="numeric"
      value={props.sku.skuBarcode ?? ""}
      onInput={(typed) => {
        props.sku.skuBarcode = typed;
      }}
      v-slots={{ suffix: () => <RowButton label="扫码" picture="ic_scan" onClick={scan} /> }}
    />
  );
});

/** What can be done at the end of a row. */
export const RowButton = defineComponent(
  (props: { label: string; picture: "ic_scan" | "ic_exchage"; onClick: () => unknown }) => () => (
    <button type="button" class={css.button} aria-label={props.label} onClick={props.onClick}>
      <Picture name={props.picture} size={20} />
    </button>
  ),
);

/** The category of a dish. */
export const CategoryRow = defineComponent(
  (props: {
    label: string;
    categories: CategoryItem[];
    store: MerchantList | null;
    onChoose: (category: CategoryItem) => void;
  }) => {
    const choose = async () => {
      const category = await Application.pushForResult(Routes.dishCategoryManagerPage, {
        source: "selected",
        data: props.store,
      });
      if (category) props.onChoose(new CategoryItem({ categoryId: category.id, categoryName: category.name }));
    };
    return () => (
      <LinearLayout
        label={props.label}
        tips="*"
        alignEnd
        value={props.categories[0]?.categoryName ?? ""}
        placeholder="请选择"
        arrow
        onClick={choose}
      />
    );
  },
);
