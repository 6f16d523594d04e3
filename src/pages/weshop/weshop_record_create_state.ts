import { passes } from "#/common/form";
import { confirm, showAgreeDialog } from "#/common/widgets/comm_dialog";
import { agrees } from "#/common/widgets/question";
import type { Id } from "#/model/record";
import type { StockInRecordDetail } from "#/model/stockin/stockin_record_detail_resp";
import { STOCK_IN_STATE } from "#/model/stockin/stockin_record_list_resp";
import type { WeShopRecord } from "#/model/weshop/weshop_record_list_resp";
import { withMask } from "#/overlay/loading_mask";
import { toast } from "#/overlay/toast";
import { unlessFailed } from "#/services/lost_answer";
import { copyOf } from "#/services/stock/goods_cart";
import * as StockInRecordPresenter from "#/services/stockin/stockin_record_presenter";
import { Observed } from "#/utils/observed";
import { tellChanged } from "#/widgets/stock/latest";
import { findEqualDocuments } from "./equal_documents";
import * as WeShopRecordPresenter from "./presenter/weshop_record_presenter";
import { documentsOfOthers, keepProgress, progressOf, StockInProgress } from "./stock_in_progress";
import { askSync, cartOf } from "./weshop_bill";

const questionAbout = ({ recordNo, status, createTime }: StockInRecordDetail) => ({
  title: "可能已经入库",
  content: `自采入库单${recordNo}与此单的商品和金额相同（${status === STOCK_IN_STATE.stockedIn ? "已完成" : "待入库"}，${createTime}）。它是为此单建的吗？`,
  okButton: "是，不再新建",
  cancelButton: "不是，继续入库",
  undecided: true,
  canCancel: true,
  closable: true,
});

/** A bill becomes a stock-in document in three steps: it is saved, it is audited, and the bill is marked. None is done twice. */
export class WeShopRecordCreateState extends Observed {
  supplier: { supplierId: Id; supplierName: string | null } | null = null;
  /** Set once the document exists, or may exist. */
  progress: StockInProgress | null = null;
  isSynchronised: boolean;
  readonly cart;
  private readonly restored: Promise<void>;

  constructor(readonly bill: WeShopRecord) {
    super();
    this.isSynchronised = bill.isSynchronised;
    this.cart = cartOf(bill.goods);
    this.restored = this.restore();
  }

  get isLocked() {
    return this.isSynchronised || this.progress !== null;
  }

  /** The bill with the lines as they are now. */
  private get edited() {
    return copyOf(this.bill, { goods: [...this.cart.goodsList] });
  }

  private async restore() {
    const progress = await progressOf(this.bill);
    if (!progress) return;
    this.progress = progress;
    this.supplier = progress;
    this.cart.setNewGoodsList(cartOf(progress.goods).goodsList);
  }

  /** Fetches the bill's current rows, under the loading mask so that the lines and the supplier cannot be edited meanwhile. */
  private asStored() {
    return withMask(() => WeShopRecordPresenter.findBill(this.bill));
  }

  private keep(progress: StockInProgress | null) {
    this.progress = progress;
    return keepProgress(this.bill, progress);
  }

  /** Whether the lines are still this page's affair. Another till may have corrected them and synchronised them since. */
  private async isCurrent(stored: readonly WeShopRecord[]) {
    const synchronised = stored.find((one) => one.isSynchronised);
    if (this.isLocked || !synchronised) return true;
    this.isSynchronised = true;
    if (synchronised.goods) this.cart.setNewGoodsList(cartOf(synchronised.goods).goodsList);
    await tellChanged(["isSynchronised"]);
    return false;
  }

  async syncGoods() {
    if (!(await agrees(askSync(this.bill)))) return;
    const stored = await unlessFailed(this.asStored());
    if (!stored || !(await this.isCurrent(stored))) return;
    const { state } = await WeShopRecordPresenter.inStoOrderGoods(this.edited);
    if (state === "done") this.isSynchronised = true;
    if (state === "unknown")
      this.isSynchronised = !!(await unlessFailed(this.asStored()))?.some((one) => one.isSynchronised);
  }

  /** 入库: true once the bill is marked. */
  async audit() {
    await this.restored;
    if (!passes([!this.supplier && "请先选择供应商"])) return false;
    if (!(await agrees(["入库确认", "审核入库单后，此入库单将无法更改"]))) return false;
    // The row that opened this page may be old: another till may have stocked the bill in since.
    const stored = await this.asStored();
    if (!stored) return false;
    if (stored.some((one) => one.isStockedIn)) toast("此单已经入库，无需重复入库");
    else if (!(await this.isCurrent(stored)) || !(await this.stockIn())) return false;
    this.bill.inoutStatus = 1;
    await keepProgress(this.bill, null);
    return true;
  }

  private async stockIn() {
    if (!(await this.catchUp()) || !(await this.save()) || !(await this.book())) return false;
    return (await WeShopRecordPresenter.inStoOrder(this.bill)).state === "done";
  }

  /** The store's documents with the bill's goods that may be the bill's own; null if they could not be read. */
  private async findEqual() {
    const equal = await unlessFailed(withMask(() => findEqualDocuments(this.edited)));
    const others = new Set([...(this.progress?.olderIds ?? []).map(String), ...(await documentsOfOthers(this.bill))]);
    return equal?.filter(({ recordId }) => !others.has(String(recordId)));
  }

  /** The bill goes on with this document. */
  private take({ recordId, status, supplierId, supplierName }: StockInRecordDetail) {
    const { goods } = this.edited;
    const isAudited = status === STOCK_IN_STATE.stockedIn;
    return this.keep(new StockInProgress({ recordId, isAudited, supplierId, supplierName, goods }));
  }

  /** Learns what became of the document of an earlier attempt: it may have been audited or deleted since. False: stop here. */
  private async catchUp() {
    const { progress } = this;
    if (!progress || progress.isAudited) return true;
    if (progress.recordId === null) {
      const equal = await this.findEqual();
      if (!equal) return false;
      // Another till may have made it for a bill with the same goods, so `save` asks the user.
      if (equal.length > 0) return true;
    }
    const document =
      progress.recordId !== null && (await StockInRecordPresenter.stockInRecordDetail(progress.recordId));
    if (document) {
      await this.keep(copyOf(progress, { isAudited: document.status === STOCK_IN_STATE.stockedIn }));
      return true;
    }
    // Only the user can tell: a refusal does not say whether the document is gone or the backend is busy.
    const isGone = await confirm(
      "没有查到上次为此单新建的入库单。请先到自采入库列表核对：它不存在或已被删除，才可以重新入库。",
      { okButton: "重新入库" },
    );
    if (isGone) await this.keep(null);
    return isGone;
  }

  private async save() {
    if (this.progress?.recordId != null) return true;
    // Another till may have stocked the bill in without marking it. Only the user can tell whether an equal document is the bill's.
    const equal = await this.findEqual();
    if (!equal) return false;
    // What a lost save has made still waits for its audit, so it comes first.
    for (const document of [...equal].sort((a, b) => (a.status ?? 0) - (b.status ?? 0))) {
      const isTheirs = await showAgreeDialog(questionAbout(document));
      if (isTheirs === undefined) return false;
      if (!isTheirs) continue;
      await this.take(document);
      return true;
    }
    const { supplierId, supplierName } = this.supplier!;
    const bill = this.edited;
    const olderIds = [...(this.progress?.olderIds ?? []), ...equal.flatMap(({ recordId }) => recordId ?? [])];
    // It is kept before it is sent, since people reload an app that seems to hang.
    const sent = new StockInProgress({ recordId: null, supplierId, supplierName, goods: bill.goods, olderIds });
    await this.keep(sent);
    const saved = await StockInRecordPresenter.weShopStockIn(bill, supplierId);
    if (saved.state === "refused") {
      await this.keep(null);
      return false;
    }
    const recordId = saved.state === "done" ? saved.value.id : null;
    await this.keep(copyOf(sent, { recordId }));
    return saved.state === "done" && StockInRecordPresenter.isNumbered(recordId);
  }

  private async book() {
    const progress = this.progress!;
    if (progress.isAudited) return true;
    const { merchantCode } = this.bill;
    const state = await StockInRecordPresenter.weShopStockInRecordAudit({ merchantCode, recordId: progress.recordId });
    if (state !== "open") await this.keep(state === "audited" ? copyOf(progress, { isAudited: true }) : null);
    return state === "audited";
  }
}
