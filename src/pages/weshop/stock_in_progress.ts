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
const DOCUMENTS = "weshop_documents";
/** As many documents as the search for equal ones reads, for a few stores. */
const MOST_DOCUMENTS = 500;
const keyOf = ({ merchantCode, billno }: WeShopRecord) => `${merchantCode} ${billno}`;

/** All bills in progress, and the documents of this device with the bills that they were made for, also of finished ones. */
async function stored() {
  const settings = await SharedPreHelper.getInstance();
  return {
    settings,
    all: readJson(settings.getString(SETTING) ?? "{}") as Record<string, unknown>,
    documents: readJson(settings.getString(DOCUMENTS) ?? "[]") as [id: string, bill: string][],
  };
}

export async function progressOf(bill: WeShopRecord) {
  const json = (await stored()).all[keyOf(bill)];
  return json ? StockInProgress.fromJson(json) : null;
}

/** null forgets the progress, but not whose the document is. */
export async function keepProgress(bill: WeShopRecord, progress: StockInProgress | null) {
  const { settings, all, documents } = await stored();
  const key = keyOf(bill);
  await settings.putString(SETTING, writeJson({ ...all, [key]: progress?.toJson() }));
  if (progress?.recordId == null) return;
  const own = String(progress.recordId);
  const others = documents.filter(([id]) => id !== own);
  await settings.putString(DOCUMENTS, writeJson([...others, [own, key]].slice(-MOST_DOCUMENTS)));
}

/** The ids, as texts, of the documents that belong to other bills. */
export async function documentsOfOthers(bill: WeShopRecord) {
  const { documents } = await stored();
  return documents.filter(([, owner]) => owner !== keyOf(bill)).map(([id]) => id);
}
