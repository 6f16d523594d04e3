import { defineComponent } from "vue";
import { Button } from "#/common/widgets/button";
import { Card } from "#/common/widgets/card";
import { DashedLine } from "#/common/widgets/lines";
import { CountField } from "#/common/widgets/number_field";
import type { CardTemplate, Items } from "#/model/member/coupon_resp";
import css from "./coupon_cell.module.css";
import { getDiscountStr, getExpirationDate, getLimitStr } from "./coupon_texts";

function worthOf(template: CardTemplate | null) {
  const [amount, unit] = getDiscountStr(template);
  return (
    <div class={css.worth}>
      <p>
        <span class={[css.amount, (!unit || amount.length > 5) && css.word]}>{amount}</span>
        {unit}
      </p>
      <p>{getLimitStr(template)}</p>
    </div>
  );
}

/** A coupon that a member holds, as a ticket on a white ground. */
export const CouponCell = defineComponent((props: { coupon: Items }) => () => {
  const { cardTemplate: template, couponNo } = props.coupon;
  return (
    <article class={css.ticket}>
      {worthOf(template)}
      <div class={css.tear}>
        <DashedLine vertical color="var(--on-color)" />
      </div>
      <div class={css.about}>
        <h2>{template ? template.title : couponNo}</h2>
        <p>{template?.subTitle}</p>
        <p>{`有效期  ${getExpirationDate(props.coupon)}`}</p>
      </div>
    </article>
  );
});

/** A coupon that can be given, with the count chosen of it. */
export const CouponGiveCell = defineComponent(
  (props: { coupon: Items; onCount: (count: number, typed: boolean) => void }) => () => {
    const { cardTemplate: template, selected, giveCount } = props.coupon;
    return (
      <Card>
        <div class={css.offer}>
          {worthOf(template)}
          <div class={css.about}>
            <h2>{template?.title}</h2>
            {template?.fixedTerm != null && <p>领取后天{template.fixedTerm}内可用</p>}
          </div>
          <div class={css.choice}>
            {selected ? (
              <CountField data-waits="" label="赠送数量" value={giveCount} onChange={props.onCount} />
            ) : (
              <Button small disabled={template?.cardId == null} onClick={() => props.onCount(1, false)}>
                赠送
              </Button>
            )}
            <p>领完即止</p>
          </div>
        </div>
      </Card>
    );
  },
);
