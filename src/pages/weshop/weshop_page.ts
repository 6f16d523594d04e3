/*
 * Lists a store's 铺易达 bindings with their keys masked, and lets each be edited or removed. What
 * comes next depends on the loaded rows: a bound store goes on to its bills, an unbound one to the
 * bind form. The store travels in the list's query and is handed to whichever page opens.
 */
import { Global } from "#/global";
import type { WeShopItem } from "#/model/weshop/weshop_list_resp";
import { toast } from "#/overlay/toast";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import type { ListQuery, RecordList } from "#/widgets/record_list/declaration";
import { recordList } from "#/widgets/record_list/record_list";
import * as WeShopRecordPresenter from "./presenter/weshop_record_presenter";

/** All but the last four characters are hidden, and a short key altogether. */
const masked = (key: string) => (key.length <= 4 ? "****" : key.slice(-4).padStart(key.length, "*"));

function goOn(isBound: boolean, { store }: ListQuery) {
  // This comes before both branches, so head office is also kept from the bills of a store that is
  // already bound.
  if (Global.isHeadOffice) return void toast("核心门店不能绑定铺易达");
  if (isBound) return Application.push(Routes.weShopRecordListPage, { data: store });
  return Application.pushForResult(Routes.weShopBindPage, { data: store });
}

const bindings: RecordList<WeShopItem> = {
  title: "铺易达",
  load: ({ store }, page) => WeShopRecordPresenter.queryWeShopList(store, page),
  keyOf: (binding) => binding.id,
  empty: "请先绑定铺易达",
  // The key is masked before it reaches the card: "abcdef" is shown as "**cdef".
  card: (binding) => ({
    no: "已绑定",
    rows: [
      ["青禾门店编码", binding.merchantCode],
      ["青禾门店名称", binding.merchantName],
      ["铺易达APPID", binding.appId],
      ["铺易达APPKEY", masked(binding.appKey ?? "")],
      ["铺易达编码", binding.orgcode],
    ],
  }),
  buttons: (binding, { store }) => [
    {
      label: "解绑",
      look: "danger",
      ask: ["解绑确认", "解绑该铺易达配置后，此配置将无法更改"],
      run: () => WeShopRecordPresenter.deleteWeShopConfig(binding.id),
    },
    { label: "编辑", run: () => Application.pushForResult(Routes.weShopBindPage, { data: store, binding }) },
  ],
  create({ records }) {
    // The order matters: rows of an outdated list prove nothing about the binding, so no button is
    // offered before they are looked at.
    if (records.isOutdated) return false;
    if (records.rows.length > 0) return ["同步入库", (query) => goOn(true, query)];
    // Until the list is there, nobody knows whether the store is bound.
    return records.status === "end" && ["新建绑定铺易达", (query) => goOn(false, query)];
  },
};

/** A store's bindings to the micro-shop system. */
export const WeShopPage = page<StoreParams>("WeShopPage", (params) => recordList(bindings, params));
