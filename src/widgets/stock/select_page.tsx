import type { Checks } from "#/common/form";
import { page } from "#/router/page";
import type { Path, StoreParams } from "#/router/path";
import type { Counting, GoodsSource } from "./goods_source";
import { RecordForm } from "./record_form";
import { type SavedReader, type Step, SubmitFlow } from "./submit_flow";

interface SelectPage<H, L extends object, S> {
  title(isEdit: boolean): string;
  /** The document's header. When a stored document is edited, 确认 closes the page with it. */
  head: H;
  goods: GoodsSource<L> | Counting<L>;
  list: Path<StoreParams>;
  /** `saved` gives the last successful response. */
  steps(saved: () => S | null): Step<S>[];
  reader: SavedReader<S>;
  /** As in `SubmitFlow`. By default, the `head` of the reader. */
  parties?(): readonly unknown[];
  /** As in `RecordForm`. */
  form?: { checks?: () => Checks; alwaysSearch?: boolean };
}

/**
 * The goods page of a document whose header has a separate page. A new document is submitted from here; the edited lines of a
 * stored one go back to its detail page.
 */
export const selectPage = <H extends object, L extends object, S extends {}>(
  name: string,
  { title, head, goods, list, steps, reader, parties, form }: SelectPage<H, L, S>,
) =>
  page<{ isEdit?: boolean }, true | H>(name, ({ isEdit = false }, self) => {
    const flow: SubmitFlow<S, L> = new SubmitFlow({
      cart: goods.cart,
      steps: steps(() => flow.saved),
      list,
      close: () => self.close(true),
      reader,
      parties,
    });
    // Until something has been sent, going back returns to the header page and keeps the lines.
    self.onLeave(async () => {
      if (!flow.wasSent || (await flow.mayLeave())) self.close(flow.wasSent || undefined);
    });
    return () => (
      <RecordForm
        title={title(isEdit)}
        goods={goods}
        {...form}
        {...(isEdit ? { onConfirm: () => self.close(head) } : { flow })}
      />
    );
  });
