import { defineComponent } from "vue";
import type { Context } from "#/common/widgets/context";
import { NetImage } from "#/common/widgets/net_image";
import { type Amount, type MoneySign, moneyText } from "#/utils/money";
import css from "./member.module.css";

/** Amounts on the members' pages: 100.0, 35.5. */
export const balanceText = (yuan: Amount, sign: MoneySign = "") => moneyText(yuan, { format: "real", sign });

/** A member's picture, with the default slot beside it and the "end" slot at the right. */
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
