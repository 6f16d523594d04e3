import { ref } from "vue";
import { passes } from "#/common/form";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { Card } from "#/common/widgets/card";
import { confirm } from "#/common/widgets/comm_dialog";
import { FigureGrid } from "#/common/widgets/figure_grid";
import { LoadedView } from "#/common/widgets/loaded_view";
import { Money } from "#/common/widgets/money";
import { PageFrame } from "#/common/widgets/page_frame";
import { SheetFrame, showSheet } from "#/common/widgets/sheet";
import textCss from "#/common/widgets/text.module.css";
import { TileGrid } from "#/common/widgets/tile_grid";
import type { RechargeReturnActivityRule as Tier } from "#/model/member/recharge_prizerule_resp";
import type { Entry } from "#/overlay/stack";
import shared from "#/pages/member/member.module.css";
import { balanceText } from "#/pages/member/member_parts";
import { page } from "#/router/page";
import type { MemberParams } from "#/router/routes/member";
import { guarded } from "#/utils/guarded";
import { isAmount } from "#/utils/money";
import { showInputAmountSheet } from "./amount_sheet";
import { onLatePayment } from "./member_bill";
import { MemberStorageSalePageState } from "./member_storagesale_page_state";
import css from "./storage.module.css";

const BY_CODE = { label: "微信/支付宝", picture: "ic_member_pay_code" } as const;
const IN_CASH = { label: "现金", picture: "ic_member_pay_cash" } as const;

const tierTexts = ({ rechargeMoney, giveBalance }: Tier) => (
  <>
    <Money class={css.price} value={rechargeMoney} format="real" />
    <span class={textCss.quiet}>
      赠送：
      <Money value={giveBalance} format="real" sign="¥" />
    </span>
  </>
);

/** Recharges a member's balance by a tier or by any amount, paid with a pay code or in cash. */
export const MemberStorageSalePage = page<MemberParams>("MemberStorageSalePage", ({ member }, self) => {
  const state = new MemberStorageSalePageState(member);
  const customAmount = ref("");
  void state.start();
  onLatePayment(() => state.reload());

  /** A cash recharge is made while the sheet is open, so that a refused one can be tried again. */
  const showPayTypeSheet = (amount: string) =>
    showSheet<"code" | "paid">((sheet) => {
      const choose = guarded(async (way: typeof BY_CODE | typeof IN_CASH) => {
        if (way === BY_CODE) sheet.close("code");
        else if ((await confirm("确定用现金进行充值？")) && sheet.isOpen) await state.payInCash(amount, sheet);
      });
      return () => (
        <SheetFrame title={`应收金额：￥${amount}`} padded>
          <TileGrid class={css.ways} tiles={[BY_CODE, IN_CASH]} columns={2} onOpen={choose} />
        </SheetFrame>
      );
    });

  const collect = async (amount: string, amountSheet?: Entry<void>) => {
    if (!passes([!isAmount(amount) && "请输入储值金额"])) return;
    const way = await showPayTypeSheet(amount);
    if (!way) return;
    amountSheet?.close();
    customAmount.value = "";
    if (way === "code") void state.payByCode(amount, () => self.isOpen);
  };
  const askAmount = () =>
    showInputAmountSheet({
      title: "输入自定义储值金额",
      placeholder: "请输入储值金额",
      amount: customAmount,
      onNext: (sheet) => collect(customAmount.value, sheet),
    });
  const choose = (tier: Tier) => {
    state.chosen = tier;
  };

  const drawTiers = (tiers: Tier[]) => (
    <div class={css.tiles}>
      {tiers.map((tier, i) => (
        <button key={i} type="button" class={css.tile} onClick={() => choose(tier)}>
          {tierTexts(tier)}
        </button>
      ))}
      <button type="button" class={css.tile} onClick={askAmount}>
        自定义金额
      </button>
    </div>
  );
  const bottom = () => {
    const amount = balanceText(state.chosen?.rechargeMoney);
    return (
      state.chosen && (
        <BottomBar>
          <p class={css.due}>
            应收：<span class={[css.price, shared.accent]}>{amount}</span>
          </p>
          <Button onClick={() => collect(amount)}>收款</Button>
        </BottomBar>
      )
    );
  };

  return () => (
    <PageFrame title="会员储值" v-slots={{ bottom }}>
      <Card class={shared.spaced}>
        <p class={shared.who}>会员名称：{state.name}</p>
        <p class={textCss.quiet}>会员账户：{state.member.memberCardNo}</p>
        <div class={css.figures}>
          <FigureGrid
            figures={[
              { label: "可用余额(元)", value: state.balance },
              { label: "可用积分", value: state.points },
            ]}
          />
        </div>
      </Card>
      {state.chosen ? (
        <Card title="请确认储值金额">
          <p class={[css.tile, css.chosen]}>{tierTexts(state.chosen)}</p>
        </Card>
      ) : (
        <Card title="请选择要储值的金额">
          <LoadedView loaded={state.tiers} what="储值档位" draw={drawTiers} onRetry={() => state.start()} />
        </Card>
      )}
    </PageFrame>
  );
});
