import { Money } from "#/common/widgets/money";
import type { Exhibit } from "./showcase";

export default [
  {
    name: "Money",
    show: () => () => (
      <div style={{ display: "flex", flexWrap: "wrap", alignItems: "baseline", gap: "16px", padding: "0 16px" }}>
        <Money value={12.346} />
        <Money value={12.346} format="cut" />
        <Money value={12} format="real" />
        <Money value={12} format="plain" />
        <Money value={3} sign="-￥" />
        <Money value={null} absent="--" />
        <Money value={18} struck />
      </div>
    ),
  },
] satisfies Exhibit[];
