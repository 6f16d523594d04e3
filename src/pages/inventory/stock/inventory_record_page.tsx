import { defineComponent, ref } from "vue";
import { bind } from "#/common/form";
import { ListView } from "#/common/widgets/list_view";
import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import { showTimeSelectDialog } from "#/common/widgets/time_select_dialog";
import type { Items } from "#/model/goods/into_out_detail_resp";
import { stockBillTypeArray, stockDirectionArray } from "#/resource/array_res";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { wholeText } from "#/utils/num_util";
import { showFilterPanel, TypeFilterPage } from "./filter_panel";
import { ALL_KINDS, InventoryRecordPageState } from "./inventory_record_page_state";
import css from "./stock.module.css";

const OUT = 1;
const MONTH_TAB = 3;

const MovementRow = defineComponent((props: { movement: Items }) => () => {
  const { type, typeSource, stock, lastStock, createTime } = props.movement;
  const isOut = type === OUT;
  return (
    <article class={css.movement}>
      <span>{`${isOut ? "出库" : "入库"}—${stockBillTypeArray[typeSource ?? -1]?.title ?? "其他"}`}</span>
      <b class={!isOut && css.gain}>{stock === null ? "--" : (isOut ? "-" : "+") + wholeText(Math.abs(stock))}</b>
      <small>{createTime}</small>
      <small>库存：{lastStock === null ? "--" : wholeText(lastStock)}</small>
    </article>
  );
});

const showInventoryRecordFilterDialog = (below: Element) =>
  showFilterPanel(below, ALL_KINDS, (chosen) => (
    <>
      <TypeFilterPage title="操作类型" items={stockDirectionArray} {...bind(chosen, "type")} />
      <TypeFilterPage title="单据来源" items={stockBillTypeArray} {...bind(chosen, "typeSource")} />
    </>
  ));

/** The ledger of one goods in one store. */
export const InventoryRecordPage = page<StoreParams & { goodsBarcode: string | null }>(
  "InventoryRecordPage",
  ({ goodsBarcode, data }) => {
    const state = new InventoryRecordPageState(goodsBarcode, data?.merchantCode);
    const bar = ref<HTMLElement>();
    const choosePeriod = async () => {
      const period = await showTimeSelectDialog(bar.value!, { tab: MONTH_TAB });
      if (period) await state.setPeriod(period);
    };
    const chooseKinds = async () => {
      const kinds = await showInventoryRecordFilterDialog(bar.value!);
      if (kinds) await state.setKinds(kinds);
    };
    const row = (movement: Items, index: number) => <MovementRow key={index} movement={movement} />;

    return () => {
      const { startDate, endDate } = state.period;
      const isFiltered = state.kinds.type !== null || state.kinds.typeSource !== null;
      return (
        <PageFrame title="出入库明细">
          <div class={css.column}>
            <div ref={bar} class={css.bar}>
              <button type="button" onClick={choosePeriod}>
                {startDate === endDate ? startDate : `${startDate}-${endDate}`}
                <Picture name="ic_order_arrow_bottom" size={14} />
              </button>
              <button type="button" aria-pressed={isFiltered} onClick={chooseKinds}>
                单据类型
                <Picture name="ic_order_arrow_bottom" size={14} />
              </button>
            </div>
            <div class={css.list}>
              <ListView list={state.movements} row={row} empty="暂无数据" />
            </div>
          </div>
        </PageFrame>
      );
    };
  },
);
