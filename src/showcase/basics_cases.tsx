import { ref } from "vue";
import { AutoText } from "#/common/widgets/auto_text";
import { Button } from "#/common/widgets/button";
import { askText, confirm, showAgreeDialog, showBottomDialog } from "#/common/widgets/comm_dialog";
import { LinearGroup, LinearLayout, SwitchLayout } from "#/common/widgets/form_rows";
import { DashedLine, Line } from "#/common/widgets/lines";
import { NetImage } from "#/common/widgets/net_image";
import { Picture } from "#/common/widgets/picture";
import { toast } from "#/overlay/toast";
import { PICTURES, type PictureName } from "#/resource/pictures";
import type { Exhibit } from "./showcase";

export default [
  {
    name: "Line, DashedLine, AutoText",
    show: () => () => (
      <div style={{ display: "grid", gap: "16px", padding: "0 16px" }}>
        <Line />
        <DashedLine />
        <AutoText text="订单号 20261226091530123456789012345678901234" size={17} minSize={10} />
      </div>
    ),
  },
  {
    name: "LinearLayout, SwitchLayout",
    show: () => {
      const name = ref("");
      const on = ref(true);
      return () => (
        <LinearGroup>
          <LinearLayout
            label="商品名称"
            required
            placeholder="请输入"
            value={name.value}
            onChange={(text) => {
              name.value = text;
            }}
          />
          <LinearLayout label="分类" placeholder="请选择" arrow onClick={() => toast("选择分类")} />
          <LinearLayout label="库存" value="12" suffix="件" />
          <SwitchLayout
            title="收款语音播报"
            content="开启后，收款成功将通过语音告知收款金额"
            value={on.value}
            onChange={(value) => {
              on.value = value;
            }}
          />
        </LinearGroup>
      );
    },
  },
  {
    name: "CommDialog",
    show: () => {
      const answer = ref("");
      const ask = (question: () => Promise<unknown>) => async () => {
        answer.value = String(await question());
      };
      const refund = { title: "退款审批", content: "同意本次退款申请吗？", okButton: "通过", cancelButton: "拒绝" };
      return () => (
        <div style={{ padding: "0 16px" }}>
          <Button plain onClick={ask(() => confirm("确定作废单据？", { danger: true }))}>
            confirm
          </Button>
          <Button plain onClick={ask(() => showAgreeDialog(refund))}>
            showAgreeDialog
          </Button>
          <Button plain onClick={ask(() => showBottomDialog("选择单位", ["件", "箱", "千克"], 1))}>
            showBottomDialog
          </Button>
          <Button
            plain
            onClick={() => {
              const take = async (text: string) => {
                answer.value = text;
                return true;
              };
              return askText({ title: "添加区域", placeholder: "请输入区域名称", okButton: "添加", take });
            }}
          >
            askText
          </Button>
          <output>{answer.value}</output>
        </div>
      );
    },
  },
  {
    name: "NetImage",
    show: () => () => (
      <div style={{ display: "flex", gap: "10px", padding: "0 16px" }}>
        <NetImage src="/assets/none.png" size={57} />
        <NetImage src={null} size={45} fallback="ic_user_icon" />
      </div>
    ),
  },
  {
    name: "Picture",
    show: () => () => (
      <div style={{ display: "flex", flexWrap: "wrap", gap: "10px", padding: "0 16px" }}>
        {(Object.keys(PICTURES) as PictureName[]).map((name) => (
          <span key={name} title={name}>
            <Picture name={name} size={32} />
          </span>
        ))}
      </div>
    ),
  },
] satisfies Exhibit[];
