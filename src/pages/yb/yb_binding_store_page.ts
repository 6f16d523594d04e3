import { Global } from "#/global";
import type { YbStore } from "#/model/yb/yb_store";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import type { RecordList } from "#/widgets/record_list/declaration";
import { recordList } from "#/widgets/record_list/record_list";
import * as YbPresenter from "./presenter/yb_presenter";

const bindings: RecordList<YbStore> = {
  title: "绑定银豹",
  bar: "store",
  load: ({ store }, page) => YbPresenter.getStoreList(page, store),
  keyOf: (row) => row.id,
  card: (row) => ({
    no: "绑定",
    rows: [
      ["青禾门店", row.merchantName],
      ["门店地址", row.province + row.city + row.region + row.address],
      ["银豹门店名称", row.pospalName],
    ],
  }),
  buttons(row, { store }) {
    // A head office's list holds several stores: the buttons act for the row's.
    const bound = row.merchantCode ? row : store;
    return [
      { label: "解绑", look: "danger", ask: "确认解绑该门店？", run: () => YbPresenter.ybShopUnbind(bound) },
      { label: "商品同步", ask: "确认同步商品？", run: async () => void (await YbPresenter.ybSyncGoods(bound)) },
    ];
  },
  // A store has one binding at most.
  create: ({ records }) =>
    (Global.isHeadOffice || (records.status === "end" && records.rows.length === 0)) && [
      "新建绑定银豹门店",
      ({ store }) => Application.pushForResult(Routes.ybBindingFormPage, { data: store }),
    ],
};

export const YbBindingStorePage = page<StoreParams>("YbBindingStorePage", (params) => recordList(bindings, params));
