import { Loaded } from "#/common/loaded";
import { Button } from "#/common/widgets/button";
import { DetailCard, DetailHead } from "#/common/widgets/detail_rows";
import { LoadedView } from "#/common/widgets/loaded_view";
import { PageFrame } from "#/common/widgets/page_frame";
import { balancesOf, type Property } from "#/model/property/property";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import type { MerchantParams } from "#/router/routes/property";
import { amountText } from "#/utils/money";
import css from "./property.module.css";
import { provider } from "./property_page";
import { getProperty } from "./property_presenter";

/** The balance, split into what is still to be settled and what can be withdrawn. */
export const BalancePage = page<MerchantParams & { data?: Property[] }>("BalancePage", ({ data = [], merchant }) => {
  const accounts = new Loaded(() => getProperty(merchant));
  accounts.set(data);

  const withdraw = async (withdrawable: number) => {
    const outcome = await Application.pushForResult(Routes.withdrawalPage, { data: withdrawable, merchant });
    if (outcome === "unknown") {
      void accounts.load();
      await Application.pushForResult(Routes.withdrawalRecordPage, { merchant });
    }
    await accounts.reload();
  };

  const draw = (held: Property[]) => {
    const { total, pending, withdrawable } = balancesOf(held);
    const figure = (amount: number) => (held.length ? amountText(amount) : "0");
    return (
      <>
        <DetailHead caption="店铺余额">¥{figure(total)}</DetailHead>
        <DetailCard
          rows={[
            { label: "待结算金额", value: `${figure(pending)}元` },
            { label: "可提现金额", value: `${figure(withdrawable)}元` },
          ]}
        />
        <div class={css.buttons}>
          <Button onClick={() => withdraw(withdrawable)}>提现</Button>
        </div>
      </>
    );
  };

  return () => (
    <PageFrame title="店铺余额" v-slots={{ bottom: provider }}>
      <LoadedView loaded={accounts} what="店铺余额" draw={draw} />
    </PageFrame>
  );
});
