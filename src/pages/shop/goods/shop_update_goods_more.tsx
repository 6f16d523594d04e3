import { Button } from "#/common/widgets/button";
import { SwitchLayout } from "#/common/widgets/form_rows";
import { SheetFrame, showSheet } from "#/common/widgets/sheet";
import { DELIVERY_WAY, type GoodsBean, PAY_WAY } from "#/model/shop/goods/goods_resp";
import css from "#/pages/shop/shop.module.css";

/** `unset` is the value assumed for a field that has none. So an unset pay method is saved as accepted. */
const SECTIONS = [
  {
    title: "配送方式",
    ...DELIVERY_WAY,
    unset: DELIVERY_WAY.off,
    rows: [
      ["快递发货", "expressStatus"],
      ["到点自提", "selfPickStatus"],
      ["即时配送", "cityDeliveryStatus"],
    ],
  },
  {
    title: "支付方式",
    ...PAY_WAY,
    unset: PAY_WAY.on,
    rows: [
      ["微信支付", "supportWechatPay"],
      ["会员支付", "supportMemberPay"],
    ],
  },
] as const;

/** How a goods may be delivered and paid for. Each switch writes straight into the record. */
export const showGoodsMore = (goods: GoodsBean) =>
  showSheet((sheet) => {
    const bottom = () => <Button onClick={() => sheet.close()}>确定</Button>;
    return () => (
      <SheetFrame title="更多" v-slots={{ bottom }}>
        {SECTIONS.map(({ title, on, off, unset, rows }) => (
          <section key={title}>
            <h2 class={css.band}>{title}</h2>
            {rows.map(([label, field]) => (
              <SwitchLayout
                key={field}
                content={label}
                value={(goods[field] ?? unset) === on}
                onChange={(isOn) => {
                  goods[field] = isOn ? on : off;
                }}
              />
            ))}
          </section>
        ))}
      </SheetFrame>
    );
  });
