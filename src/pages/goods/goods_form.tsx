import { defineComponent, ref } from "vue";
import { bind } from "#/common/form";
import type { Context } from "#/common/widgets/context";
import { LinearGroup, LinearLayout, SwitchLayout } from "#/common/widgets/form_rows";
import { showListPicker } from "#/common/widgets/list_picker";
import { NumberField } from "#/common/widgets/number_field";
import { Picture } from "#/common/widgets/picture";
import { taxRateArray } from "#/resource/array_res";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import type { GoodsFields } from "#/services/goods/goods_manager";
import { withPoint } from "#/utils/num_util";
import { openCategories } from "#/widgets/goods/category_manager_page";
import css from "./goods_form.module.css";
import { type GoodsFormState, PRICES, type PriceName } from "./goods_form_state";

/** The names of the fields whose value has the type `T`. */
type Named<T> = { [F in keyof GoodsFields]: GoodsFields[F] extends T ? F : never }[keyof GoodsFields];
type CountName = "expirationDay" | "expirationWarnDay" | "stockWarnLowerLimit" | "stockWarnUpperLimit";

/** The input filter for code fields: digits only. */
export const digitsOf = (typed: string) => typed.normalize("NFKC").replace(/\D/g, "");

/** The input filter for prices. */
export const priceOf = (typed: string) => withPoint(typed).replace(/[^\d.]/g, "");

/** The form of new and of stored goods. The slots take the rows that differ: "barcode", "package" (new) and "status" (stored). */
export const GoodsForm = defineComponent(
  (props: { state: GoodsFormState }, { slots }: Context<"barcode" | "package" | "status">) => {
    const { state } = props;
    const expanded = ref(false);
    const toggle = () => {
      expanded.value = !expanded.value;
    };

    const chooseCategory = async () => {
      const category = await openCategories();
      if (!category) return;
      state.fields.categoryId = category.categoryId;
      state.categoryName = category.categoryName;
    };
    const chooseUnit = async () => {
      const unit = await Application.pushForResult(Routes.unitSelectedPage);
      if (!unit) return;
      state.fields.goodsUnitId = unit.unitId;
      state.unitName = unit.unitName;
    };
    const chooseBrand = async () => {
      const brand = await Application.pushForResult(Routes.brandSelectedPage);
      if (!brand) return;
      state.fields.goodsBrandId = brand.id;
      state.brandName = brand.brandName;
    };
    const chooseTax = async (name: "inputTaxRate" | "outputTaxRate") => {
      const current = taxRateArray.findIndex(({ obj }) => obj === state.fields[name]);
      const rate = await showListPicker(taxRateArray, Math.max(current, 0));
      if (rate) state.fields[name] = rate.obj;
    };

    const text = (name: Named<string>, label: string, placeholder = "请输入", required = false) => (
      <LinearLayout {...{ label, required, placeholder }} {...bind(state.fields, name)} />
    );
    // Prices are kept as text: they can have any number of decimals, and a malformed stored price must be visible to be corrected.
    const price = (name: PriceName, placeholder: string, required = false) => (
      <LinearLayout
        {...{ label: PRICES[name], required, placeholder }}
        suffix="元"
        inputmode="decimal"
        maxlength={8}
        filter={priceOf}
        {...bind(state.fields, name)}
      />
    );
    const count = (name: CountName, label: string, digits: number, suffix?: string) => (
      <LinearLayout label={label} suffix={suffix}>
        <NumberField digits={digits} placeholder="请输入" {...bind(state.fields, name)} />
      </LinearLayout>
    );
    const choice = (label: string, value: string, onClick: () => unknown, required = false) => (
      <LinearLayout {...{ label, required, value, onClick }} arrow />
    );
    const tax = (name: "inputTaxRate" | "outputTaxRate", label: string) => {
      const rate = state.fields[name];
      const known = taxRateArray.find(({ obj }) => obj === rate);
      return (
        <LinearLayout
          label={label}
          value={known?.title ?? rate ?? ""}
          placeholder="请选择"
          arrow
          onClick={() => chooseTax(name)}
        />
      );
    };

    const more = () => (
      <>
        <SwitchLayout content="保质期管理" {...bind(state, "hasShelfLife")} />
        {state.hasShelfLife && count("expirationDay", "保质期天数", 3, "天")}
        {state.hasShelfLife && count("expirationWarnDay", "失效预警天数", 3, "天")}
        {count("stockWarnUpperLimit", "库存预警上限", 8)}
        {count("stockWarnLowerLimit", "库存预警下限", 8)}
        {tax("inputTaxRate", "进项税率")}
        {tax("outputTaxRate", "销项税率")}
      </>
    );

    return () => {
      const { fields } = state;
      return (
        <div class={css.form}>
          <LinearGroup>
            {slots.barcode?.()}
            {text("goodsName", "商品名称", "例如：可口可乐 500ml", true)}
            {choice("分类", state.categoryName ?? "默认类别", chooseCategory, true)}
            {price("goodsPrice", "请输入价格", true)}
            {choice("单位", state.unitName ?? "默认单位", chooseUnit)}
          </LinearGroup>
          <LinearGroup>
            <SwitchLayout content="称重商品" {...bind(fields, "isWeighed")} />
            {fields.isWeighed && <SwitchLayout content="是否使用条码秤" {...bind(fields, "useBarcodeScale")} />}
            {fields.isWeighed && fields.useBarcodeScale && (
              <>
                <LinearLayout
                  label="称重货号"
                  placeholder="请输入"
                  inputmode="numeric"
                  maxlength={8}
                  filter={digitsOf}
                  {...bind(fields, "weighingCode")}
                />
                {text("plu", "PLU")}
                {text("shortcut", "快捷键")}
              </>
            )}
          </LinearGroup>
          {slots.package?.()}
          <LinearGroup>
            {price("goodsCostPrice", "请输入成本价")}
            {price("memberPrice", "请输入会员价")}
            {choice("品牌", state.brandName ?? "缺省品牌", chooseBrand)}
            {text("goodsSpecInfo", "规格型号", "请输入容量、重量等信息")}
            {text("goodsOriginPlace", "产地", "请输入产地")}
            {slots.status?.()}
          </LinearGroup>
          {expanded.value && <LinearGroup>{more()}</LinearGroup>}
          <button type="button" class={css.toggle} aria-expanded={expanded.value} onClick={toggle}>
            {expanded.value ? "收起" : "展开"}
            <Picture name={expanded.value ? "ic_arrow_top" : "ic_arrow_bottom"} size={16} />
          </button>
        </div>
      );
    };
  },
);
