import { defineComponent, ref } from "vue";
import type { Context } from "#/common/widgets/context";
import { LinearGroup, LinearLayout, SwitchLayout } from "#/common/widgets/form_rows";
import { showListPicker } from "#/common/widgets/list_picker";
import { NumberField, PriceField } from "#/common/widgets/number_field";
import { Picture } from "#/common/widgets/picture";
import { taxRateArray } from "#/resource/array_res";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import type { GoodsFields } from "#/services/goods/goods_manager";
import { openCategories } from "#/widgets/goods/category_manager_page";
import css from "./goods_form.module.css";
import type { GoodsFormState } from "./goods_form_state";

/** The fields that hold a value of one kind. */
type Named<T> = { [F in keyof GoodsFields]: GoodsFields[F] extends T ? F : never }[keyof GoodsFields];

/** Lines up the fields of these forms. */
export const LABEL = 104;

/** What may stand in a field for codes. */
export const digitsOf = (typed: string, most: number) => typed.replace(/\D/g, "").slice(0, most);

/** The form of new and of old goods. "barcode" is its first row; "package" and "status" stand where only one of the two has rows. */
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

    const text = (name: Named<string>, label: string, placeholder = "请输入", tips?: string) => (
      <LinearLayout
        label={label}
        labelWidth={LABEL}
        tips={tips}
        value={state.fields[name]}
        placeholder={placeholder}
        onInput={(typed) => {
          state.fields[name] = typed;
        }}
      />
    );
    const price = (
      name: "goodsPrice" | "goodsCostPrice" | "memberPrice",
      label: string,
      hint: string,
      tips?: string,
    ) => (
      <LinearLayout label={label} labelWidth={LABEL} tips={tips} suffix="元">
        <PriceField
          value={state.fields[name]}
          placeholder={hint}
          onChange={(value: number | null) => {
            state.fields[name] = value;
          }}
        />
      </LinearLayout>
    );
    const count = (name: Named<number | null>, label: string, digits: number, suffix?: string) => (
      <LinearLayout label={label} labelWidth={LABEL} suffix={suffix}>
        <NumberField
          value={state.fields[name] as number | null}
          digits={digits}
          placeholder="请输入"
          onChange={(value: number | null) => {
            state.fields[name] = value;
          }}
        />
      </LinearLayout>
    );
    const choice = (label: string, value: string, onClick: () => unknown, tips?: string) => (
      <LinearLayout label={label} labelWidth={LABEL} tips={tips} value={value} arrow onClick={onClick} />
    );
    const tax = (name: "inputTaxRate" | "outputTaxRate", label: string) => {
      const rate = state.fields[name];
      const known = taxRateArray.find(({ obj }) => obj === rate);
      return (
        <LinearLayout
          label={label}
          labelWidth={LABEL}
          value={known?.title ?? rate ?? ""}
          placeholder="请选择"
          arrow
          onClick={() => chooseTax(name)}
        />
      );
    };

    const more = () => (
      <>
        <SwitchLayout
          content="保质期管理"
          value={state.hasShelfLife}
          onChange={(value) => {
            state.hasShelfLife = value;
          }}
        />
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
            {text("goodsName", "商品名称", "例如：可口可乐 500ml", " *")}
            {choice("分类", state.categoryName ?? "默认类别", chooseCategory, " *")}
            {price("goodsPrice", "零售价", "请输入价格", " *")}
            {choice("单位", state.unitName ?? "默认单位", chooseUnit)}
          </LinearGroup>
          <LinearGroup>
            <SwitchLayout
              content="称重商品"
              value={fields.isWeighed}
              onChange={(value) => {
                fields.isWeighed = value;
              }}
            />
            {fields.isWeighed && (
              <SwitchLayout
                content="是否使用条码秤"
                value={fields.useBarcodeScale}
                onChange={(value) => {
                  fields.useBarcodeScale = value;
                }}
              />
            )}
            {fields.isWeighed && fields.useBarcodeScale && (
              <>
                <LinearLayout
                  label="称重货号"
                  labelWidth={LABEL}
                  value={fields.weighingCode}
                  placeholder="请输入"
                  inputmode="numeric"
                  onInput={(typed) => {
                    fields.weighingCode = digitsOf(typed, 8);
                  }}
                />
                {text("plu", "PLU")}
                {text("shortcut", "快捷键")}
              </>
            )}
          </LinearGroup>
          {slots.package?.()}
          <LinearGroup>
            {price("goodsCostPrice", "成本价", "请输入成本价")}
            {price("memberPrice", "会员价", "请输入会员价")}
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
