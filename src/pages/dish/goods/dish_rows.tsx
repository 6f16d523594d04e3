import { defineComponent } from "vue";
import { bind } from "#/common/form";
import { Button } from "#/common/widgets/button";
import { LinearLayout } from "#/common/widgets/form_rows";
import { PriceField } from "#/common/widgets/number_field";
import { CategoryItem, type GoodsSku } from "#/model/dish/dish_goods_resp";
import type { SkuPriceModel } from "#/model/dish/price_models";
import type { MerchantList } from "#/model/merchant_list_resp";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";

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
    /** The price's label, if it should differ from that of an SKU. */
    label?: string;
  }) =>
    () => {
      const { price, names = Object.keys(PRICES) as PriceName[], label } = props;
      return names.map((name) => {
        const [title, hint] = PRICES[name];
        const isMain = name === "skuPrice";
        return (
          <LinearLayout key={name} label={isMain ? (label ?? title) : title} required={isMain} suffix="元">
            <PriceField placeholder={hint} {...bind(price, name)} />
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
      data-barcode
      label="条码"
      inputmode="numeric"
      {...bind(props.sku, "skuBarcode")}
      v-slots={{ suffix: () => <Button plain look="main" icon="ic_scan" aria-label="扫码" onClick={scan} /> }}
    />
  );
});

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
        required
        value={props.categories[0]?.categoryName ?? ""}
        placeholder="请选择"
        arrow
        onClick={choose}
      />
    );
  },
);
