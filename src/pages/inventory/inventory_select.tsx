/*
 * Builds the page on which the goods of a stocktaking are counted and sent, for new and for stored
 * documents. The kind's declaration supplies texts, checks and requests; the shared cart holds the
 * head and the lines. `LatestCheck` compares a stored document with what was last seen before an
 * edit is sent, and `SubmitFlow` runs the checks, the sending and the closing. Leaving the page
 * restores the cart once the user agrees.
 */
import type { Checks } from "#/common/form";
import type { InventoryRecordDetail } from "#/model/inventory/inventory_record";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { Path, StoreParams } from "#/router/path";
import type { InventorySelectParams } from "#/router/routes/inventory";
import { InventoryGoodsManager as cart } from "#/services/inventory/inventory_goods_manager";
import { LatestCheck, linesOf } from "#/widgets/stock/latest";
import { mayGiveUp } from "#/widgets/stock/line_actions";
import { RecordForm } from "#/widgets/stock/record_form";
import { type Step, SubmitFlow } from "#/widgets/stock/submit_flow";
import { type CountedGoods, profitTypeOf } from "./counted_goods";
import { DifferenceTabs } from "./difference_tabs";
import { contentOf, goodsConvertedWithDetailsResponseList } from "./presenter/inventory_record_presenter";

interface InventorySelect {
  title: string;
  goods: CountedGoods;
  checks(isEdit: boolean): Checks;
  list: Path<StoreParams>;
  scanPage: Path;
  saveLabel: string;
  nothingCounted: string;
  save(): Promise<boolean>;
  /** Reads the stored document that is edited. */
  load(recordNo: string | null): Promise<InventoryRecordDetail | null>;
}

/** The page on which a stocktaking is counted and saved. */
export const inventorySelectPage = (name: string, declare: (isEdit: boolean) => InventorySelect) =>
  page<InventorySelectParams, true>(name, ({ isEdit = false }, self) => {
    const { title, goods, checks, list, scanPage, saveLabel, nothingCounted, save, load } = declare(isEdit);
    const { inventoryStockRecord: stored } = cart;
    const latest = new LatestCheck({
      read: () => load(stored.recordNo),
      contentOf,
      // The status comes from the held head, but the lines come from the cart, so counts not yet
      // saved take part in the comparison.
      held: () => ({ ...contentOf(stored), lines: linesOf(cart, cart.linesToSend) }),
      // Takes over a newer stored version: the cart gets its head and lines, and that version
      // becomes the one later checks compare with. Without `saw`, the next check would still
      // measure against the old one.
      show(head) {
        cart.hold(head, goodsConvertedWithDetailsResponseList(head));
        latest.saw(contentOf(head));
      },
    });
    latest.saw(contentOf(stored));
    // The status at opening is kept as a plain value. An edit fits only while the stored document
    // still has it, so a document audited or voided meanwhile no longer fits.
    const { status: editable } = stored;
    const step: Step<true> = {
      label: saveLabel,
      opensEmpty: true,
      // Gives the message for an empty cart and `false` otherwise.
      checks: () => [cart.length === 0 && nothingCounted],
      ...(isEdit && { isCurrent: () => latest.isCurrent({ fits: ({ status }) => status === editable }) }),
      // A refusal comes back as `false` and is turned into null, since this step's result is
      // either `true` or nothing.
      send: async () => (await save()) || null,
      closes: true,
    };
    const flow = new SubmitFlow({
      cart,
      steps: [step],
      list,
      close: () => self.close(true),
      saved: isEdit || null,
      parties: () => [stored.merchantCode, stored.checkNo],
    });
    // After a lost response the way back leads to the list, which shows whether the document is there.
    self.onLeave(async () => {
      // If the user decides to stay, nothing is restored and the page remains open.
      if (!(await mayGiveUp(cart, "退出后，新建盘点单内容将被清除", "确定"))) return;
      cart.restore();
      self.close(flow.wasSent || undefined);
    });
    const lines = () => (
      <DifferenceTabs counting={goods} lines={cart.goodsList} typeOf={profitTypeOf} editable={!flow.frozen} />
    );
    return () => (
      <RecordForm
        title={title}
        goods={goods}
        flow={flow}
        checks={() => checks(isEdit)}
        onScan={() => Application.push(scanPage)}
        v-slots={{ lines }}
      />
    );
  });
