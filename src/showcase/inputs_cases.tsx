import { ref } from "vue";
import { ButtonTips } from "../common/widgets/button_tips";
import { LinearGroup, LinearLayout, RemarkColumn } from "../common/widgets/form_rows";
import { CountField, NumberField, PriceField } from "../common/widgets/number_field";
import { RadioGroup } from "../common/widgets/radio_group";
import { TimerView } from "../common/widgets/timer_view";
import { toast } from "../overlay/toast";
import type { Exhibit } from "./showcase";

const PERIODS = ["今天", "昨天", "近7天", "近30天"].map((title, obj) => ({ title, obj }));
const row = { display: "flex", flexWrap: "wrap", gap: "12px", padding: "0 16px" };

export default [
  {
    name: "NumberField, PriceField, CountField",
    show: () => {
      const price = ref<number | null>(12.5);
      const days = ref<number | null>(null);
      const count = ref(1);
      const weight = ref(0.5);
      return () => (
        <>
          <LinearGroup>
            <LinearLayout label="零售价" tips=" *" suffix="元">
              <PriceField value={price.value} placeholder="请输入" onChange={(value) => (price.value = value)} />
            </LinearLayout>
            <LinearLayout label="保质期" suffix="天">
              <NumberField
                value={days.value}
                digits={4}
                placeholder="请输入天数"
                onChange={(value) => (days.value = value)}
              />
            </LinearLayout>
            <LinearLayout label="退货数量" alignEnd>
              <CountField value={count.value} min={1} max={12} onChange={(value) => (count.value = value)} />
            </LinearLayout>
            <LinearLayout label="重量" alignEnd>
              <CountField value={weight.value} step={0.1} decimals={2} onChange={(value) => (weight.value = value)} />
            </LinearLayout>
            <LinearLayout label="不可修改" alignEnd>
              <CountField value={3} disabled onChange={() => {}} />
            </LinearLayout>
          </LinearGroup>
          <output data-testid="numbers">{JSON.stringify([price.value, days.value, count.value, weight.value])}</output>
        </>
      );
    },
  },
  {
    name: "RemarkColumn",
    show: () => {
      const remark = ref("");
      return () => (
        <LinearGroup>
          <RemarkColumn value={remark.value} placeholder="整单备注（选填）" onInput={(text) => (remark.value = text)} />
        </LinearGroup>
      );
    },
  },
  {
    name: "RadioGroup",
    show: () => {
      const chosen = ref(-1);
      const choose = (index: number) => {
        chosen.value = index;
      };
      return () => (
        <div style={{ padding: "0 16px" }}>
          <RadioGroup items={PERIODS} selected={chosen.value} onChange={choose} />
          <RadioGroup boxed items={PERIODS} selected={chosen.value} onChange={choose} />
          <ButtonTips outlined title="重置" onClick={() => choose(-1)} />
        </div>
      );
    },
  },
  {
    name: "ButtonTips",
    show: () => () => (
      <div style={row}>
        <ButtonTips title="提交" onClick={() => toast("已提交")} />
        <ButtonTips title="收款 ¥128.00" tips="已优惠 ¥12.00" />
        <ButtonTips title="提交" disabled />
        <ButtonTips outlined title="移除商品" />
        <ButtonTips outlined title="重置" disabled />
      </div>
    ),
  },
  {
    name: "TimerView",
    show: () => () => (
      <div style={row}>
        <TimerView label="继续点餐" onDone={() => toast("继续点餐")} />
      </div>
    ),
  },
] satisfies Exhibit[];
