import { defineComponent } from "vue";
import type { Loaded } from "#/common/loaded";
import { Card } from "#/common/widgets/card";
import { LoadedView } from "#/common/widgets/loaded_view";
import type { Store } from "#/pages/entrust/presenter/entrust_presenter";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import { type Amount, amountText, moneyText } from "#/utils/money";
import { type Figure, Figures, MISSING } from "#/widgets/report/figures";

export const countFigure = (count: number | null | undefined) => String(count ?? MISSING);
const REAL = { format: "real", absent: MISSING } as const;
export const amountFigure = (amount: Amount) => amountText(amount, REAL);
export const moneyFigure = (amount: Amount) => moneyText(amount, { ...REAL, sign: "¥" });

/** A figure's label, and its text in a record. */
export type FigureText<T> = readonly [label: string, textIn: (record: T) => string];

/** Figures in two columns. The first, the money that was paid, leads to the store's funds. */
export const FigureCard = defineComponent(
  <T,>(props: {
    title?: string;
    loaded: Loaded<T>;
    /** Shown until the figures have loaded. */
    zeros: T;
    figures: readonly FigureText<T>[];
    store: Store;
  }) => {
    const onOpen = () => Application.push(Routes.propertyPage, { data: props.store });
    const figures = props.figures.map(
      ([label, textIn], i): Figure<T> => [label, textIn, String, i === 0 ? { onOpen } : {}],
    );
    const draw = (record: T) => (
      <Figures of={record} figures={figures} columns={2} uncompared={["较前一日", "较上周同期"]} />
    );
    return () => (
      <Card title={props.title} style="--notice-room: 24px">
        {props.loaded.status === "loading" ? (
          draw(props.zeros)
        ) : (
          <LoadedView loaded={props.loaded} what="数据" draw={draw} />
        )}
      </Card>
    );
  },
);
