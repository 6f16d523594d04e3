import { defineComponent, ref } from "vue";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { Card } from "#/common/widgets/card";
import { DetailCard, type DetailRowList } from "#/common/widgets/detail_rows";
import { LoadedView } from "#/common/widgets/loaded_view";
import { PageFrame } from "#/common/widgets/page_frame";
import { StateBand } from "#/common/widgets/state_band";
import type { Entry } from "#/overlay/stack";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { ListParams, Path, StoreParams } from "#/router/path";
import { copyAndTell } from "#/services/copy";
import type { GoodsCart } from "#/services/stock/goods_cart";
import { guarded } from "#/utils/guarded";
import { moneyText } from "#/utils/money";
import { ActionRunner, type DocumentButton, lookOf } from "./buttons";
import { GoodsLines } from "./goods_lines";
import type { Columns, Counting } from "./goods_source";
import type { Head } from "./latest";
import { mayGiveUp } from "./line_actions";
import css from "./stock.module.css";
import { StoredDocument } from "./stored_document";

/** The declaration of a stored document's detail page. `P` is the type of the page's parameters. */
export interface RecordDetail<P, D, L extends object, H extends Head = Head> {
  title: string;
  /** The page that lists such documents. */
  list: Path<StoreParams>;
  /**
   * Returns null after a refusal that has been shown. `isOutdated`: `params` may be stale. A change was sent since the page opened, or
   * the document is read again to see whether another till has changed it, so it must then be complete.
   */
  load(params: P, isOutdated: boolean): Promise<D | null>;
  head(document: D): { no: string | null; status: number | null; state: string };
  /**
   * The header's values that another till can change, also those that are only sent back. They are compared before anything is sent,
   * beside the status and the lines. A value that was empty, or is now, counts as unchanged.
   */
  compared(document: D): H;
  /** The header's rows, made of what is compared. */
  rows(head: H): DetailRowList;
  /** The document's lines as cart lines, with their stored amounts. The page keeps them in its own cart. */
  lines(document: D): L[];
  /** `goods.cart` is the form's cart. The lines are copied into it before the form opens. */
  goods: Counting<L>;
  /** For columns that depend on the document. Defaults to `goods.columns`. */
  columns?(document: D, cart: GoodsCart<L>): Columns<L>;
  /** The text above the lines. The default reads "共 2 种 5.00 件,合计￥40.00". */
  summary?(cart: GoodsCart<L>, document: D): string;
  /**
   * What can be edited. "lines": the lines on this page, and the form. "form": only the form. Defaults to "lines" if the page was
   * opened with `editable`, and to "nothing" otherwise.
   */
  changes?(document: D, editable: boolean): "lines" | "form" | "nothing";
  /** Opens the edit form. After 确认 it must copy the header changes into `document` and return true; the page copies the lines. */
  change?(document: D): Promise<boolean>;
  /** A button in the title bar that begins a new document with these lines. When `open` gives a result, this page closes with true. */
  again?: readonly [label: string, open: (document: D) => Promise<unknown>];
  /** `cart` holds the lines as they are now. After a button's success the page closes with true. `reload` loads the document again. */
  buttons(
    document: D,
    cart: GoodsCart<L>,
    editable: boolean,
    reload: () => unknown,
  ): readonly (DocumentButton | false)[];
}

/** A document's state and number. */
export const RecordBand = defineComponent((props: { state: string; no: string | null }) => {
  const copy = () => copyAndTell(props.no ?? "");
  return () => (
    <StateBand text={props.state}>
      <p class={css.number}>{props.no}</p>
      <Button plain icon="ic_copy" aria-label="复制单号" onClick={copy} />
    </StateBand>
  );
});

/**
 * The buttons of a stored document. Call this in the page's setup, and draw `bar` with the buttons that currently apply. The page
 * closes with true after a success. `reload` is called after a lost response, and when the user returns from `list`. `isCurrent` is
 * asked before anything is sent; see `Action`. `mayLeave` asks before the user's own changes are lost.
 */
export function useDocumentButtons(
  self: Entry<true>,
  list: Path<ListParams>,
  reload: () => unknown,
  isCurrent: (button: DocumentButton, isRepeated: boolean) => Promise<boolean | null>,
  mayLeave = async () => true,
) {
  const isSending = ref(false);
  const runner = new ActionRunner(async (since) => {
    await Application.pushForResult(list, { since });
    if (self.isOpen) void reload();
  });
  const frozen =
    <T,>(work: () => Promise<T>) =>
    () => {
      isSending.value = true;
      return work().finally(() => {
        isSending.value = false;
      });
    };
  const press = guarded(async (button: DocumentButton) => {
    const check = (isRepeated: boolean) =>
      frozen(async () => {
        const answer = await isCurrent(button, isRepeated);
        if (!answer) hasChanged = true;
        return answer;
      })();
    const { state } = await runner.press({
      ...button,
      run: frozen(() => button.run()),
      ...(!button.opensForm && { isCurrent: check }),
    });
    if (state === "done") self.close(true);
    if (state === "unknown") void reload();
  });
  // The list that opened this page still shows the document as it was, or one that is gone.
  let hasChanged = false;
  self.onLeave(async () => (await mayLeave()) && self.close(hasChanged || undefined));
  const bar = (offered: readonly (DocumentButton | false)[]) => {
    const buttons = offered.filter((button) => button !== false);
    return (
      buttons.length > 0 && (
        <BottomBar>
          {buttons.map((button, i) => (
            <Button key={button.label} look={lookOf(button, i === buttons.length - 1)} onClick={() => press(button)}>
              {button.label}
            </Button>
          ))}
        </BottomBar>
      )
    );
  };
  return { bar, isSending };
}

const usualSummary = <L extends object>({ length, totalCount, totalAmount }: GoodsCart<L>) =>
  `共 ${length} 种 ${totalCount.toFixed(2)} 件,合计${moneyText(totalAmount)}`;

export const recordDetailPage = <P extends object, D extends object, L extends object, H extends Head>(
  name: string,
  detail: RecordDetail<P, D, L, H>,
) =>
  page<P, true>(name, (params, self) => {
    const editable = "editable" in params && params.editable === true;
    const stored = new StoredDocument(detail, params, editable);
    const { cart, loaded } = stored;
    const counting = { ...detail.goods, cart };
    void loaded.load();
    const { bar, isSending } = useDocumentButtons(
      self,
      detail.list,
      () => stored.reloadUnchanged(),
      (button, isRepeated) => stored.isCurrent(button, isRepeated),
      () => mayGiveUp(stored.content),
    );
    const again = async (document: D) => {
      if (await stored.again(document)) self.close(true);
    };

    const draw = (document: D) => {
      const { no, state } = detail.head(document);
      const changes = detail.changes?.(document, editable) ?? (editable ? "lines" : "nothing");
      const columns = detail.columns?.(document, cart);
      const action = () =>
        changes !== "nothing" &&
        detail.change && (
          <Button
            plain
            look="main"
            class={css.change}
            icon="ic_edit"
            aria-label="编辑"
            disabled={isSending.value}
            onClick={() => stored.change(document)}
          />
        );
      return (
        <>
          <RecordBand state={state} no={no} />
          <DetailCard title="基本信息" rows={detail.rows(detail.compared(document))} />
          <Card rows title="商品信息" v-slots={{ action }}>
            <p class={css.summary}>{(detail.summary ?? usualSummary)(cart, document)}</p>
            <GoodsLines
              counting={columns ? { ...counting, columns } : counting}
              editable={changes === "lines" && !isSending.value}
              dropsZero={!cart.rules.keepsZero}
            />
          </Card>
        </>
      );
    };
    const actions = () => {
      const document = loaded.value;
      return (
        document &&
        detail.again && (
          <Button plain look="main" disabled={isSending.value} onClick={() => again(document)}>
            {detail.again[0]}
          </Button>
        )
      );
    };
    const bottom = () => loaded.value && bar(stored.buttonsOf(loaded.value));
    return () => (
      <PageFrame title={detail.title} v-slots={{ actions, bottom }}>
        <LoadedView loaded={loaded} what="单据" draw={draw} />
      </PageFrame>
    );
  });
