import { defineComponent } from "vue";
import { type Checks, passes } from "#/common/form";
import { refuseScan, useHardwareScanner } from "#/common/hardware_scanner";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { Card } from "#/common/widgets/card";
import type { Context } from "#/common/widgets/context";
import { FloatingBar, type FloatingItem } from "#/common/widgets/floating_bar";
import { Notice } from "#/common/widgets/notice";
import { PageFrame } from "#/common/widgets/page_frame";
import { withMask } from "#/overlay/loading_mask";
import { toast } from "#/overlay/toast";
import { usePage } from "#/router/page";
import { unlessFailed } from "#/services/lost_answer";
import { lookOf } from "./buttons";
import { CartTotals, GoodsLines } from "./goods_lines";
import type { Counting, GoodsSource } from "./goods_source";
import { addScanned, afterScans, pickGoods, scanGoods } from "./line_actions";
import css from "./stock.module.css";
import type { SubmitFlow } from "./submit_flow";

/**
 * The form of a stock document: its header rows (the default slot), its lines, the buttons that add goods, the totals and the
 * submit steps. The "lines" slot replaces the card of lines.
 */
export const RecordForm = defineComponent(
  <L extends object, S extends {}>(
    props: {
      title: string;
      /** Goods can be added only if this is a `GoodsSource`. */
      goods: GoodsSource<L> | Counting<L>;
      /** The submit steps of a new document. To edit a stored one, pass `onConfirm` instead. */
      flow?: SubmitFlow<S, L>;
      /** Adds a 确认 button, which only calls this function and sends no request. */
      onConfirm?: () => unknown;
      /** Validation that must pass before goods can be added. */
      checks?: () => Checks;
      /** The title above the lines. */
      heading?: string;
      /** Shown while there are no lines. Defaults to "请添加商品". */
      empty?: string;
      /** Opens the search page after the camera even if nothing was scanned. */
      alwaysSearch?: boolean;
      /** Replaces what 扫码选择 does. */
      onScan?: () => unknown;
    },
    { slots }: Context<"default" | "lines">,
  ) => {
    /** The source of new goods, or undefined while none can be added. */
    const source = () => ("browse" in props.goods && !props.flow?.frozen ? props.goods : undefined);
    const isReady = () => passes(props.checks?.() ?? []);
    const self = usePage();
    const { cart } = props.goods;
    const { failedScans, lookUps } = cart;
    const add = async (code: string, request: Promise<L | null | undefined>) => {
      const { document } = cart;
      const goods = await unlessFailed(request);
      // The way back may lead to the header page, where the lines stay. The next document uses the same cart.
      if (!self.isOpen && cart.document !== document) return;
      if (goods) addScanned(props.goods, goods);
      else if (goods === undefined) toast("未查到该商品", { centered: true });
      else failedScans.set(code, (failedScans.get(code) ?? 0) + 1);
    };
    const take = (code: string) => {
      const scan = source()?.scan;
      if (!scan) return refuseScan();
      if (!isReady()) return;
      const work = add(code, scan(code)).finally(() => lookUps.delete(work));
      lookUps.add(work);
      return work;
    };
    useHardwareScanner(self, take);
    /** Each scan is looked up by itself: the first of several can stand for more pieces than the next. */
    const retry = (code: string, times: number) => {
      failedScans.delete(code);
      return withMask(() => Promise.all(Array.from({ length: times }, () => take(code))));
    };
    const again = (code: string, times: number) => () => (
      <Button small look="second" onClick={() => retry(code, times)}>
        重试
      </Button>
    );
    /** Nothing is saved without the goods of a failed scan, unless the user has dismissed it. */
    const save = (next: () => unknown) =>
      afterScans(cart, () => passes([failedScans.size > 0 && "列表上方有扫码未计入，请先重试或关闭"]) && next());

    const ways = (from: GoodsSource<L>): FloatingItem[] => [
      {
        label: "选择商品",
        picture: "ic_green_add",
        onClick: () => isReady() && afterScans(cart, () => pickGoods(from)),
      },
      {
        label: "扫码选择",
        picture: "ic_scan",
        onClick: () => isReady() && afterScans(cart, props.onScan ?? (() => scanGoods(from, props.alwaysSearch))),
      },
    ];
    const shownSteps = () => props.flow?.steps.filter(({ hidden }) => !hidden) ?? [];
    const steps = (flow: SubmitFlow<S, L>) => {
      const shown = shownSteps();
      const next = shown.filter((step) => flow.isOpen(step)).pop() ?? shown[shown.length - 1];
      return shown.map((step) => (
        <Button
          key={step.label}
          look={lookOf(step, step === next)}
          disabled={!flow.isOpen(step)}
          onClick={() => save(() => flow.press(step))}
        >
          {step.label}
        </Button>
      ));
    };
    const bottom = () => (
      <BottomBar {...{ class: shownSteps().length > 2 && css.stacked }}>
        <CartTotals counting={props.goods} where="form" />
        {props.flow && steps(props.flow)}
        {props.onConfirm && (
          <Button disabled={cart.length === 0} onClick={() => save(() => props.onConfirm?.())}>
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
              {[...failedScans].map(([code, times]) => (
                <Notice
                  key={code}
                  tone="danger"
                  onClose={() => failedScans.delete(code)}
                  v-slots={{ action: again(code, times) }}
                >
                  {code} {times > 1 && `×${times} `}未计入
                </Notice>
              ))}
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
