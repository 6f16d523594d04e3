import { Money } from "#/common/widgets/money";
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
] satisfies Exhibit[];
