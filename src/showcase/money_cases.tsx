import { Button } from "#/common/widgets/button";
import { Money } from "#/common/widgets/money";
import { ResultCard, ResultRow, ResultRows } from "#/common/widgets/result_card";
import { tellOutcome } from "#/overlay/toast";
import type { Exhibit } from "./showcase";

export default [
  {
    name: "Money",
    show: () => () => (
      <div style={{ display: "flex", flexWrap: "wrap", gap: "16px", padding: "0 16px" }}>
        <Money value={12.346} />
        <Money value={12.346} format="cut" />
        <Money value={12} format="real" sign="¥ " />
        <Money value={12} format="plain" sign="-￥" />
        <Money value={null} absent="--" />
        <span>
          <Money value={88} />
          <Money value={110} struck />
        </span>
      </div>
    ),
  },
  {
    name: "tellOutcome",
    show: () => () => (
      <div style={{ display: "flex", gap: "12px", padding: "0 16px" }}>
        <Button onClick={() => tellOutcome("done", "支付成功", 41.4)}>成功</Button>
        <Button look="danger" onClick={() => tellOutcome("failed", "余额不足，请更换支付方式", 12345678.9)}>
          失败
        </Button>
      </div>
    ),
  },
  {
    name: "ResultCard",
    show: () => () => (
      <div style={{ padding: "1px 0", background: "var(--accent-fill)" }}>
        <ResultCard title="收款成功">
          <ResultRows title="收款方式">
            <ResultRow picture="ic_pay_cash" title="现金收款" text="41.4元" />
          </ResultRows>
          <Button>继续点餐</Button>
        </ResultCard>
        <ResultCard failed title="收款失败" />
      </div>
    ),
  },
] satisfies Exhibit[];
