import { wholeList } from "#/common/base/page_readers";
import { PagedList } from "#/common/paged_list";
import { cateringInfo } from "#/global";
import { DeskAreaInfoDetails } from "#/model/desk_management/desk_area_info";
import type { DeskInfoDetails } from "#/model/desk_management/desk_info";
import { MerchantList } from "#/model/merchant_list_resp";
import type { StoreParams } from "#/router/path";
import { OrderMealManager } from "#/services/order_meal/order_meal_manager";
import * as OrderMealPresenter from "#/services/order_meal/order_meal_presenter";
import { Observed } from "#/utils/observed";

/** Which tables the board shows. */
export const Status = { all: -1, idle: 0, dining: 2 } as const;

const ALL_AREAS = new DeskAreaInfoDetails({ regionName: "全部区域" });

/** The tables of one store, and the board's filters. */
export class OrderSelectTablePageState extends Observed {
  readonly store: MerchantList;
  readonly tables = new PagedList<DeskInfoDetails>(async () => {
    const { store, area, status, tableName } = this;
    const { merchantCode } = store;
    this.searched = tableName;
    const rows = await OrderMealPresenter.requestTableList(merchantCode, {
      regionId: area.regionId,
      status,
      tableName,
    });
    return rows && wholeList(rows);
  });
  status: number = Status.all;
  area = ALL_AREAS;
  tableName = "";
  /** The name that the tables on screen were asked by: the field may have been emptied since. */
  private searched = "";

  constructor({ data }: StoreParams) {
    super();
    const { merchantCode, merchantName } = data ?? cateringInfo();
    this.store = new MerchantList({ merchantCode, merchantName });
  }

  selectTabStatus(status: number) {
    this.status = status;
    return this.tables.load();
  }

  /** The choices of the area filter: "all", then each area. */
  async requestRegionList() {
    const answer = await OrderMealPresenter.requestTableAreaList(this.store.merchantCode, 100);
    return answer && [ALL_AREAS, ...answer.areas];
  }
  selectArea(area: DeskAreaInfoDetails) {
    this.area = area;
    return this.tables.load();
  }

  /** Whether an empty list should offer to create tables, rather than say that none matches the filter. */
  get needsTables() {
    return this.status !== Status.dining && this.searched === "";
  }

  /** Guests sit down: what is ordered from now on is for their table. */
  openTable({ tableId, tableName, orderNo }: DeskInfoDetails, diners: number, enableShare: boolean) {
    const cart = OrderMealManager.instance;
    cart.setOrderMerchant(this.store.merchantCode, this.store.merchantName);
    cart.setOrderTable(tableId, tableName, diners, enableShare, orderNo);
  }
}
