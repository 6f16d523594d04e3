import { defineComponent, type VNodeChild } from "vue";
import { bind } from "#/common/form";
import { Button } from "#/common/widgets/button";
import type { Context } from "#/common/widgets/context";
import { LinearGroup, LinearLayout, RemarkColumn, SwitchLayout } from "#/common/widgets/form_rows";
import { Hint } from "#/common/widgets/hint";
import { Picture } from "#/common/widgets/picture";
import type { GoodsSell, GoodsSku } from "#/model/dish/dish_goods_resp";
import { Flag, SaleStatus } from "#/pages/dish/dish_codes";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import * as ListTool from "#/utils/list_tool";
import * as StringTool from "#/utils/string_tool";
import { Photos } from "#/widgets/photos/photos";
import css from "./dish_form.module.css";
import type { DishFormState } from "./dish_form_state";
import { BarcodeRow, CategoryRow, PriceRows } from "./dish_rows";
import { PurchaseLimit } from "./purchase_limit";

/** A titled section of the form, with an optional button that opens its editor. */
const Section = defineComponent(
  (props: { title: string; action?: string; onAction?: () => unknown }, { slots }: Context) =>
    () => (
      <section>
        <header class={css.header}>
          <h2 class={css.title}>{props.title}</h2>
          {props.action && (
            <Button plain small look="main" onClick={props.onAction}>
              {props.action}
              <Picture name="ic_mini_arrow_right" size={16} />
            </Button>
          )}
        </header>
        {slots.default?.()}
      </section>
    ),
);

/** Three columns under their titles; nothing without rows. */
const Table = defineComponent((props: { titles: string[]; rows: VNodeChild[][] }) => () => {
  const { titles, rows } = props;
  const line = (cells: VNodeChild[], Cell: "th" | "td") => cells.map((cell, i) => <Cell key={i}>{cell}</Cell>);
  return (
    rows.length > 0 && (
      <LinearGroup>
        <table class={css.table}>
          <thead>
            <tr>{line(titles, "th")}</tr>
          </thead>
          <tbody>
            {rows.map((cells, i) => (
              <tr key={i}>{line(cells, "td")}</tr>
            ))}
          </tbody>
        </table>
      </LinearGroup>
    )
  );
});

const CHANNELS = { goodsTableStatus: "堂食", goodsTakeStatus: "外卖", goodsFetchStatus: "自提" } as const;

/** Where the dish is sold. */
const SellChannels = defineComponent((props: { sell: GoodsSell }) => () => (
  <Section title="销售类型">
    <LinearGroup>
      <div class={css.channels}>
        {(Object.keys(CHANNELS) as (keyof typeof CHANNELS)[]).map((name) => {
          const isSold = props.sell[name] === Flag.yes;
          return (
            <label key={name} class={css.channel}>
              <input
                type="checkbox"
                checked={isSold}
                onChange={() => {
                  props.sell[name] = isSold ? Flag.no : Flag.yes;
                }}
              />
              <Picture name={isSold ? "icon_selected" : "ic_bottom_noselected"} size={20} />
              {CHANNELS[name]}
            </label>
          );
        })}
      </div>
      <Hint text="外卖配送包含商家自配送、同城配送，同城配送需商家完成配送设置后才可使用" />
    </LinearGroup>
  </Section>
));

/** The SKUs and, below them, what guests may choose without a difference in price. */
const SkusAndAttributes = defineComponent((props: { state: DishFormState }) => {
  const { state } = props;
  const editSkus = async () => {
    const { goodsSku: data, goodsName } = state.dish;
    const source = state.isWeighed ? "weigh" : "normal";
    const edited = await Application.pushForResult(Routes.dishSkuPage, { data, goodsName, source });
    if (edited) state.dish.goodsSku = edited;
  };
  const editAttributes = async () => {
    const { goodsAttr: data, goodsName } = state.dish;
    const edited = await Application.pushForResult(Routes.dishAttributePage, { data, goodsName });
    if (edited) state.dish.goodsAttr = edited;
  };
  /** A dish's only SKU has no name of its own. */
  const nameOf = ({ specValue }: GoodsSku) => (StringTool.isNotEmpty(specValue) ? specValue : state.dish.goodsName);
  const attributes = () =>
    ListTool.isNotEmpty(state.dish.goodsAttr) ? (
      state.dish.goodsAttr.map(({ name, valueList }, i) => (
        <div key={i} class={css.attribute}>
          <h3>{name}</h3>
          <p>{valueList.map((value) => `${value}， `)}</p>
        </div>
      ))
    ) : (
      <button type="button" class={css.prompt} onClick={editAttributes}>
        <span>
          属性（口味，做法）
          <small>如土豆丝可以做醋溜，酸辣，清炒</small>
        </span>
        <Picture name="ic_mini_arrow_right" size={16} />
      </button>
    );
  return () => (
    <>
      <Section title="规格设置" action="编辑/新增" onAction={editSkus}>
        <Table
          titles={["规格", "价格", state.isWeighed ? "单位" : "库存"]}
          rows={state.dish.goodsSku.map((sku) => [
            nameOf(sku),
            sku.skuPrice?.skuPrice,
            state.isWeighed ? sku.skuUnit : sku.skuStock?.skuStock,
          ])}
        />
      </Section>
      <Section title="属性" action="编辑/新增" onAction={editAttributes}>
        <LinearGroup>{attributes()}</LinearGroup>
      </Section>
    </>
  );
});

/** The groups of a set meal, from which guests choose. */
const MealGroups = defineComponent((props: { state: DishFormState }) => {
  const { state } = props;
  const edit = async () => {
    const { goodsMeal: data, goodsName } = state.dish;
    const given = { data, goodsName, merchant: state.store };
    const edited = await Application.pushForResult(Routes.dishAddComboPage, given);
    if (edited) state.dish.goodsMeal = edited;
  };
  return () => (
    <Section title="套餐菜品" action="添加/编辑" onAction={edit}>
      <Table
        titles={["组合名称", "可选数量", "已选商品(个)"]}
        rows={(state.dish.goodsMeal ?? []).map((meal) => [
          meal.mealName,
          meal.mealSelectCnt,
          ListTool.length(meal.goodsList),
        ])}
      />
    </Section>
  );
});

/** The form of every kind of dish, new or not. */
export const DishForm = defineComponent((props: { state: DishFormState }) => {
  const { state } = props;
  return () => {
    const { dish, isSetMeal, kind } = state;
    const of = isSetMeal ? "套餐" : "";
    return (
      <div class={css.form}>
        <Photos galleryTitle="上传图片" {...bind(dish.goodsShow, "goodsImgList")} />
        <LinearGroup>
          <LinearLayout label={`${of}名称`} required placeholder="请输入菜品名称" {...bind(dish, "goodsName")} />
          <CategoryRow
            label={`${of}分类`}
            categories={dish.goodsCategory}
            store={state.store}
            onChoose={(category) => state.setCategory(category)}
          />
        </LinearGroup>
        {isSetMeal && (
          <LinearGroup>
            <PriceRows price={dish.goodsSku[0]!.skuPrice!} label="套餐价格" />
            <BarcodeRow sku={dish.goodsSku[0]!} />
          </LinearGroup>
        )}
        <SellChannels sell={dish.goodsSell} />
        {isSetMeal ? <MealGroups state={state} /> : <SkusAndAttributes state={state} />}
        <LinearGroup>
          <SwitchLayout
            content="必选商品"
            value={dish.goodsLimit.goodsNeedStatus === Flag.yes}
            onChange={(on) => {
              dish.goodsLimit.goodsNeedStatus = on ? Flag.yes : Flag.no;
            }}
          />
          <SwitchLayout
            content="暂不上架"
            value={dish.goodsStatus !== SaleStatus.onSale}
            onChange={(on) => {
              dish.goodsStatus = on ? SaleStatus.offShelf : SaleStatus.onSale;
            }}
          />
          <SwitchLayout content="限制购买" value={state.limited} onChange={(on) => state.setLimited(on)} />
        </LinearGroup>
        {state.limited && <PurchaseLimit state={state} />}
        {kind.details && (
          <Section title="商品详情">
            <LinearGroup class={css.details}>
              <Photos unlimited {...bind(state, "detailImages")} />
              <RemarkColumn
                label="商品描述"
                placeholder="请输入商品描述"
                maxlength={Infinity}
                {...bind(state, "description")}
              />
            </LinearGroup>
          </Section>
        )}
      </div>
    );
  };
});
