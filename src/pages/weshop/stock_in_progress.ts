import { bool, id, list, part, record, text } from "#/model/record";
import { WeShopGoods, type WeShopRecord } from "#/model/weshop/weshop_record_list_resp";
import * as SharedPreHelper from "#/services/sharedpre_helper";
import { readJson, writeJson } from "#/utils/json";

/**
 * The stock-in document that was made of a bill which is not marked yet. It is kept in the settings, so that the bill is not stocked
 * in a second time after its page, or the app, was closed.
 */
export class StockInProgress extends record({
  /** null: the response to the save was lost or named no id, so the document cannot be asked for. */
  recordId: id,
  isAudited: bool,
  supplierId: id,
  supplierName: text,
  goods: list(part(() => WeShopGoods)),
  /** The equal documents that were there before the save. None of them can be its own. */
  olderIds: list(id),
}) {}

const SETTING = "weshop_stock_ins";
const keyOf = ({ merchantCode, billno }: WeShopRecord) => `${merchantCode} ${billno}`;

async function stored() {
  const settings = await SharedPreHelper.getInstance();
  return { settings, all: readJson(settings.getString(SETTING) ?? "{}") as Record<string, unknown> };
}

export async function progressOf(bill: WeShopRecord) {
  const json = (await stored()).all[keyOf(bill)];
  return json ? StockInProgress.fromJson(json) : null;
}

/** null forgets the bill. */
export async function keepProgress(bill: WeShopRecord, progress: StockInProgress | null) {
  const { settings, all } = await stored();
  await settings.putString(SETTING, writeJson({ ...all, [keyOf(bill)]: progress?.toJson() }));
}
