import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button, type ButtonLook } from "#/common/widgets/button";
import { SwipeRow } from "#/common/widgets/swipe_row";
import { toast } from "#/overlay/toast";
import type { Exhibit } from "./showcase";

const LOOKS: [ButtonLook, string][] = [
  ["main", "保存"],
  ["second", "重置"],
  ["danger", "删除"],
];
const row = { display: "flex", flexWrap: "wrap", alignItems: "center", gap: "8px", padding: "6px 16px" } as const;

export default [
  {
    name: "Button",
    show: () => () => (
      <>
        {[{}, { disabled: true }, { small: true }, { plain: true }].map((kind) => (
          <div style={row}>
            {LOOKS.map(([look, title]) => (
              <Button look={look} {...kind} onClick={() => toast(title)}>
                {title}
              </Button>
            ))}
          </div>
        ))}
        <div style={row}>
          <Button tips="已优惠 ¥12.00">收款 ¥128.00</Button>
          <Button plain icon="ic_phone">
            拨打电话
          </Button>
          <Button plain icon="ic_order_search" aria-label="搜索" />
          <Button plain look="danger" icon="icon_delete" aria-label="删除" />
        </div>
      </>
    ),
  },
  {
    name: "BottomBar",
    show: () => () => (
      <BottomBar>
        <Button look="second">保存并继续添加</Button>
        <Button>保存</Button>
      </BottomBar>
    ),
  },
  {
    name: "SwipeRow",
    show: () => () => (
      <SwipeRow
        actions={[
          { label: "下架", onClick: () => toast("下架") },
          { label: "删除", danger: true, onClick: () => toast("删除") },
        ]}
      >
        <p style={{ padding: "16px", background: "var(--card)" }}>向左滑动</p>
      </SwipeRow>
    ),
  },
] satisfies Exhibit[];
