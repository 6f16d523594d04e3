import { defineComponent, type VNodeChild } from "vue";
import { AutoText } from "#/common/widgets/auto_text";
import type { Context } from "#/common/widgets/context";
import { NetImage } from "#/common/widgets/net_image";
import { type Amount, type MoneySign, moneyText } from "#/utils/money";
import css from "./member.module.css";

/** Amounts on the members' pages: 100.0, 35.5. */
export const balanceText = (yuan: Amount, sign: MoneySign = "") => moneyText(yuan, { format: "real", sign });

export interface Figure {
  caption: string;
  /** An absent count reads 0. */
  value: string | number | null | undefined;
  below?: VNodeChild;
}

/** Large figures under their captions, two side by side unless `columns` says otherwise. */
export const Figures = defineComponent((props: { figures: readonly Figure[]; columns?: number }) => () => {
  const { figures, columns = 2 } = props;
  return (
    <div class={css.figures} style={{ gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))` }}>
      {figures.map(({ caption, value, below }, i) => (
        <section key={caption} class={[css.figure, i % columns === 0 && css.first]} aria-label={caption}>
          <p class={css.quiet}>{caption}</p>
          <p class={css.value}>
            <AutoText text={String(value ?? 0)} minSize={12} />
          </p>
          {below}
        </section>
      ))}
    </div>
  );
});

/** A member's picture with what is said about them beside it, and "end" at the right. */
export const Person = defineComponent(
  (props: { picture: string | null; size?: number }, { slots }: Context<"default" | "end">) =>
    () => (
      <div class={css.person}>
        <NetImage class={css.face} src={props.picture} size={props.size ?? 48} fallback="ic_user_icon" />
        <div class={css.grows}>{slots.default?.()}</div>
        {slots.end?.()}
      </div>
    ),
);
