import { defineComponent } from "vue";
import { bind } from "#/common/form";
import { Button } from "#/common/widgets/button";
import { LinearLayout } from "#/common/widgets/form_rows";
import { NumberField } from "#/common/widgets/number_field";
import { GoodsSku, SkuStock, specsOf } from "#/model/dish/dish_goods_resp";
import { SkuPriceModel } from "#/model/dish/price_models";
import { page } from "#/router/page";
import { queryUnitListAndShowBottomSheet } from "#/widgets/filter/bottom_filter_util";
import { BarcodeRow, PriceRows } from "./dish_rows";
import { listEditor } from "./list_editor";
import { copiesOf, ListEditorState } from "./list_editor_state";

interface Params {
  data: GoodsSku[] | null;
  goodsName: string | null;
  source: "normal" | "weigh";
}

function rename(sku: GoodsSku, name: string) {
  sku.skuName = name;
  if (sku.skuSpec?.[0]) sku.skuSpec[0].value = name;
  else sku.skuSpec = specsOf(name);
}

const newSku = () => {
  const sku = new GoodsSku({ skuPrice: new SkuPriceModel(), skuStock: new SkuStock({ skuStock: 9999 }) });
  rename(sku, "");
  return sku;
};
const copy = (sku: GoodsSku) => {
  sku.skuPrice ??= new SkuPriceModel();
  sku.skuStock ??= new SkuStock();
  return sku;
};

export class DishSkuState extends ListEditorState<GoodsSku> {
  constructor(data: GoodsSku[] | null, isWeighed: boolean) {
    const skus = copiesOf(GoodsSku, data).map(copy);
    super(skus.length > 0 ? skus : [newSku()], {
      blank: newSku,
      checks: (sku, all) => [
        all.length > 1 && !sku.specValue && "请输入名称",
        !sku.skuUnit && "请输入单位",
        sku.skuPrice?.skuPrice == null && "请输入售价",
        sku.skuStock?.skuStock == null && !isWeighed && "请输入库存",
      ],
    });
  }

  /** The only SKU that is left is the dish itself, and has no name. */
  override remove(key: number) {
    super.remove(key);
    const [last, ...others] = this.items;
    if (last && others.length === 0) rename(last, "");
  }
}

/** One SKU; `named` where there are several. */
const DishSpecsWidget = defineComponent((props: { sku: GoodsSku; named: boolean; weighed: boolean }) => {
  const chooseUnit = async () => {
    const { sku, weighed } = props;
    const unit = await queryUnitListAndShowBottomSheet(weighed ? 1 : 0, sku.skuUnitId);
    if (unit) Object.assign(sku, { skuUnit: unit.name, skuUnitId: unit.unitId });
  };
  return () => {
    const { sku, named, weighed } = props;
    return (
      <>
        {named && (
          <LinearLayout
            label="名称"
            required
            value={sku.specValue ?? ""}
            placeholder="请输入菜品名称"
            onChange={(text) => rename(sku, text)}
          />
        )}
        <LinearLayout
          label="单位"
          required
          value={sku.skuUnit ?? ""}
          placeholder="请输入单位"
          onChange={(skuUnit) => Object.assign(sku, { skuUnit, skuUnitId: null })}
          v-slots={{
            suffix: () => <Button plain look="main" icon="ic_exchage" aria-label="选择单位" onClick={chooseUnit} />,
          }}
        />
        {!weighed && (
          <LinearLayout label="库存" required>
            <NumberField placeholder="请输入库存" {...bind(sku.skuStock!, "skuStock")} />
          </LinearLayout>
        )}
        <PriceRows price={sku.skuPrice!} />
        <BarcodeRow sku={sku} />
      </>
    );
  };
});

/** The SKUs of a dish. */
export const DishSkuPage = page<Params, GoodsSku[]>("DishSkuPage", ({ data, goodsName, source }, self) => {
  const weighed = source === "weigh";
  const state = new DishSkuState(data, weighed);
  return listEditor({
    title: "多规格设置",
    owner: ["当前菜品", goodsName],
    block: "规格",
    add: "添加规格",
    state,
    view: (sku) => <DishSpecsWidget sku={sku} named={state.blocks.length > 1} weighed={weighed} />,
    onSave: (skus) => self.close(skus),
  });
});
