import { ref } from "vue";
import { bind } from "#/common/form";
import { useHardwareScanner } from "#/common/hardware_scanner";
import { Button } from "#/common/widgets/button";
import { CameraView } from "#/common/widgets/camera_view";
import { confirm } from "#/common/widgets/comm_dialog";
import { LinearGroup, LinearLayout, RemarkColumn } from "#/common/widgets/form_rows";
import { CountField, NumberField, PriceField } from "#/common/widgets/number_field";
import { PageFrame } from "#/common/widgets/page_frame";
import { RadioGroup } from "#/common/widgets/radio_group";
import { TimerView } from "#/common/widgets/timer_view";
import { toast } from "#/overlay/toast";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import type { Exhibit } from "./showcase";

const PERIODS = ["今天", "昨天", "近7天", "近30天"].map((title, obj) => ({ title, obj }));
/** Counts goods: each code opens a dialog over the camera, which rests until that closes. */
const CountingPage = page("CountingPage", () => {
  const codes = ref<string[]>([]);
  const take = (code: string) => {
    codes.value.push(code);
    return confirm(`计入 ${code}？`);
  };
  return () => (
    <PageFrame title="盘点" background="var(--accent-fill)" onColor>
      <CameraView placeholder="请输入商品条码" onCode={take}>
        <p data-testid="codes" style={{ padding: "16px", background: "var(--card)" }}>
          {codes.value.join(" ")}
        </p>
      </CameraView>
    </PageFrame>
  );
});

/** Takes goods from a hardware scanner, among a button, a text field and a count. */
const ScannedPage = page("ScannedPage", (_, self) => {
  const codes = ref<string[]>([]);
  const submitted = ref(0);
  const remark = ref("");
  const count = ref(1);
  useHardwareScanner(self, (code) => codes.value.push(code));
  return () => (
    <PageFrame title="扫码枪">
      <LinearGroup>
        <LinearLayout
          label="备注"
          placeholder="请输入"
          value={remark.value}
          onChange={(text) => (remark.value = text)}
        />
        <LinearLayout label="数量">
          <CountField value={count.value} onChange={(value) => (count.value = value)} />
        </LinearLayout>
      </LinearGroup>
      <div style={row}>
        <Button onClick={() => submitted.value++}>提交</Button>
        <output data-testid="typed">{JSON.stringify([codes.value, submitted.value, remark.value, count.value])}</output>
      </div>
    </PageFrame>
  );
});

const row = { display: "flex", flexWrap: "wrap", gap: "12px", padding: "0 16px" };

export default [
  {
    name: "NumberField, PriceField, CountField",
    show: () => {
      const price = ref<number | null>(12.5);
      const days = ref<number | null>(null);
      const count = ref(1);
      const weight = ref(0.5);
      const points = ref<number | null>(null);
      return () => (
        <>
          <LinearGroup>
            <LinearLayout label="零售价" required suffix="元">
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
            <LinearLayout label="退货数量">
              <CountField value={count.value} min={1} max={12} onChange={(value) => (count.value = value)} />
            </LinearLayout>
            <LinearLayout label="重量">
              <CountField value={weight.value} step={0.1} decimals={2} onChange={(value) => (weight.value = value)} />
            </LinearLayout>
            <LinearLayout label="积分">
              <NumberField signed placeholder="可以为负数" {...bind(points, "value")} />
            </LinearLayout>
            <LinearLayout label="不可修改">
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
          <RemarkColumn
            value={remark.value}
            placeholder="整单备注（选填）"
            onChange={(text) => (remark.value = text)}
          />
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
          <Button look="second" onClick={() => choose(-1)}>
            重置
          </Button>
        </div>
      );
    },
  },
  {
    name: "TimerView",
    show: () => () => (
      <div style={row}>
        <TimerView label="继续点餐" onDone={() => toast("继续点餐")} />
      </div>
    ),
  },
  {
    name: "ScanPage, CameraView, useHardwareScanner",
    show: () => {
      const scanned = ref("");
      const scan = async () => {
        scanned.value = String(await Application.pushForResult(Routes.scanPage));
      };
      return () => (
        <div style={row}>
          <Button onClick={scan}>扫一扫</Button>
          <Button look="second" onClick={() => Application.showPage(CountingPage)}>
            盘点
          </Button>
          <Button look="second" onClick={() => Application.showPage(ScannedPage)}>
            扫码枪
          </Button>
          <output data-testid="scanned">{scanned.value}</output>
        </div>
      );
    },
  },
  {
    name: "CalendarPicker",
    show: () => {
      const days = ref("");
      const choose = (single: boolean) => async () => {
        days.value = String(await Application.pushForResult(Routes.calendarPicker, { single }));
      };
      return () => (
        <div style={row}>
          <Button onClick={choose(false)}>起止时间</Button>
          <Button look="second" onClick={choose(true)}>
            某一天
          </Button>
          <output data-testid="days">{days.value}</output>
        </div>
      );
    },
  },
  {
    name: "ResultPage",
    show: () => {
      const show = (result: boolean) => () =>
        Application.push(Routes.result, {
          result,
          resultTitle: "收款",
          resultTip: result ? "收款成功" : "收款失败",
          resultMsg: result ? "实收 ¥128.00" : "顾客取消了支付，请重新发起收款",
        });
      return () => (
        <div style={row}>
          <Button onClick={show(true)}>成功</Button>
          <Button look="second" onClick={show(false)}>
            失败
          </Button>
        </div>
      );
    },
  },
] satisfies Exhibit[];
