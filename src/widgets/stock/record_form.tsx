import { defineComponent } from "vue";
import { type Checks, passes } from "#/common/form";
import { useHardwareScanner } from "#/common/hardware_scanner";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { Card } from "#/common/widgets/card";
import type { Context } from "#/common/widgets/context";
import { FloatingBar, type FloatingItem } from "#/common/widgets/floating_bar";
import { PageFrame } from "#/common/widgets/page_frame";
import { usePage } from "#/router/page";
import { unlessFailed } from "#/services/lost_answer";
import { lookOf } from "./buttons";
import { CartTotals, GoodsLines } from "./goods_lines";
import type { Counting, GoodsSource } from "./goods_source";
import { addScanned, pickGoods, scanGoods } from "./line_actions";
import css from "./stock.module.css";
import type { SubmitFlow } from "./submit_flow";

/**
 * The page on which a document is put together: the rows of its head (the children), its lines, the ways to add goods, its totals and
 * its steps. "lines" replaces the card of lines.
 */
export const RecordForm = defineComponent(
  <L extends object, S extends {}>(
    props: {
      title: string;
      /** With a mere `Counting`, no goods can be added. */
      goods: GoodsSource<L> | Counting<L>;
      /** The steps of a new document. Where a stored one is changed, give `onConfirm` instead. */
      flow?: SubmitFlow<S, L>;
      /** Draws 确认, which sends nothing. */
      onConfirm?: () => unknown;
      /** What must hold before goods are chosen. */
      checks?: () => Checks;
      /** Above the lines. */
      heading?: string;
      /** In place of the lines; "请添加商品" unless said. */
      empty?: string;
      /** The search page follows the camera even when no code was read. */
      alwaysSearch?: boolean;
      /** Replaces what 扫码选择 does. */
      onScan?: () => unknown;
    },
    { slots }: Context<"default" | "lines">,
  ) => {
    /** Where goods can be added now. */
    const source = () => ("browse" in props.goods && !props.flow?.frozen ? props.goods : undefined);
    const isReady = () => passes(props.checks?.() ?? []);
    // Listens also where no code is looked up: the scanner's Enter must not press a button.
    useHardwareScanner(usePage(), async (code) => {
      const scan = source()?.scan;
      const goods = scan && isReady() && (await unlessFailed(scan(code)));
      if (goods && source()) addScanned(props.goods, goods);
    });

    const ways = (from: GoodsSource<L>): FloatingItem[] => [
      { label: "选择商品", picture: "ic_green_add", onClick: () => isReady() && pickGoods(from) },
      {
        label: "扫码选择",
        picture: "ic_scan",
        onClick: () => isReady() && (props.onScan ? props.onScan() : scanGoods(from, props.alwaysSearch)),
      },
    ];
    const shownSteps = () => props.flow?.steps.filter(({ hidden }) => !hidden) ?? [];
    const steps = (flow: SubmitFlow<S, L>) =>
      shownSteps().map((step, i, shown) => (
        <Button
          key={step.label}
          look={lookOf(step, i === shown.length - 1)}
          disabled={!flow.isOpen(step)}
          onClick={() => flow.press(step)}
        >
          {step.label}
        </Button>
      ));
    const bottom = () => (
      <BottomBar {...{ class: shownSteps().length > 2 && css.stacked }}>
        <CartTotals counting={props.goods} where="form" />
        {props.flow && steps(props.flow)}
        {props.onConfirm && (
          <Button disabled={props.goods.cart.length === 0} onClick={props.onConfirm}>
            确认
          </Button>
        )}
      </BottomBar>
    );
    return () => {
      const from = source();
      return (
        <PageFrame title={props.title} v-slots={{ bottom }}>
          <FloatingBar items={from ? ways(from) : []}>
            <div class={css.form}>
              {slots.default?.()}
              {slots.lines?.() ?? (
                <Card rows title={props.heading}>
                  <GoodsLines
                    counting={props.goods}
                    editable={!props.flow?.frozen}
                    empty={props.empty ?? "请添加商品"}
                  />
                </Card>
              )}
            </div>
          </FloatingBar>
        </PageFrame>
      );
    };
  },
);
