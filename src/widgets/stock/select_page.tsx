import type { Checks } from "#/common/form";
import { page } from "#/router/page";
import type { Path, StoreParams } from "#/router/path";
import type { Counting, GoodsSource } from "./goods_source";
import { RecordForm } from "./record_form";
import { type Step, SubmitFlow } from "./submit_flow";

interface SelectPage<H, L extends object, S> {
  title(isEdit: boolean): string;
  /** The document's head, which the page gives back after 确认. */
  head: H;
  goods: GoodsSource<L> | Counting<L>;
  list: Path<StoreParams>;
  /** `saved` gives the last successful response. */
  steps(saved: () => S | null): Step<S>[];
  /** As in `RecordForm`. */
  form?: { checks?: () => Checks; alwaysSearch?: boolean };
}

/** The goods of a document whose head has a page of its own. A new one is sent from here; a stored one's lines go back to its page. */
export const selectPage = <H extends object, L extends object, S extends {}>(
  name: string,
  { title, head, goods, list, steps, form }: SelectPage<H, L, S>,
) =>
  page<{ isEdit?: boolean }, true | H>(name, ({ isEdit = false }, self) => {
    const flow: SubmitFlow<S, L> = new SubmitFlow(
      goods.cart,
      steps(() => flow.saved),
      list,
      () => self.close(true),
    );
    // Until something has been sent, back leads to the head, and the lines stay.
    self.onLeave(() => self.close(flow.wasSent || undefined));
    return () => (
      <RecordForm
        title={title(isEdit)}
        goods={goods}
        {...form}
        {...(isEdit ? { onConfirm: () => self.close(head) } : { flow })}
      />
    );
  });
