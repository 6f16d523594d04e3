import { PagedList } from "#/common/paged_list";
import type { Items } from "#/model/goods/into_out_detail_resp";
import * as GoodsManager from "#/services/goods/goods_manager";
import { Observed } from "#/utils/observed";
import { getMonthsDate } from "#/utils/time_machine_util";

export interface MovementKinds {
  type: number | null;
  typeSource: number | null;
}
export const ALL_KINDS: MovementKinds = { type: null, typeSource: null };

type Period = { startDate: string; endDate: string };

export class InventoryRecordPageState extends Observed {
  /** The month of the request, until the user chooses a period. */
  period: Period = getMonthsDate();
  private isPeriodChosen = false;
  /** The filter that the rows on screen were loaded with. */
  kinds = ALL_KINDS;
  /** The filter just chosen in the panel. It applies to one load and its further pages; the next refresh lists everything again. */
  private chosen: MovementKinds | null = null;
  readonly movements = new PagedList<Items>((page) => this.load(page));

  constructor(
    private readonly goodsInfo: string | null,
    private readonly merchantCode?: string | null,
  ) {
    super();
  }

  setPeriod(period: Period) {
    this.period = period;
    this.isPeriodChosen = true;
    return this.movements.load();
  }

  setKinds(kinds: MovementKinds) {
    this.chosen = kinds;
    return this.movements.load();
  }

  private async load(page: number) {
    const { merchantCode, goodsInfo, chosen } = this;
    if (page === 1) this.kinds = chosen ?? ALL_KINDS;
    if (page === 1 && !this.isPeriodChosen) this.period = getMonthsDate();
    const { startDate: startTime, endDate: endTime } = this.period;
    const rows = await GoodsManager.requestRetailBatchNumberPage({
      merchantCode,
      page,
      ...this.kinds,
      goodsInfo,
      startTime,
      endTime,
    });
    if (page === 1 && this.chosen === chosen) this.chosen = null;
    return rows;
  }
}
