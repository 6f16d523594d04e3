import { reactive } from "vue";
import { ButtonTips } from "#/common/widgets/button_tips";
import { LinearGroup, LinearLayout } from "#/common/widgets/form_rows";
import { NumberField } from "#/common/widgets/number_field";
import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import { PrintModel } from "#/model/device/print_resp";
import { toast } from "#/overlay/toast";
import type { PictureName } from "#/resource/pictures";
import { page } from "#/router/page";
import css from "./add_printer_page.module.css";
import { showOrderMultipleDialog } from "./order_multiple_dialog";

const USES: { name: string; picture: PictureName }[] = [
  { name: "收银打印", picture: "ic_settlement" },
  { name: "后厨打印", picture: "ic_table_eating" },
  { name: "标签打印", picture: "icon_price" },
];
const WIDTHS = [80, 58];
const HINT = "点击输入";

/** The settings of a cloud printer: a new one's or, to look at, those of one that is there. */
export const AddPrinterPage = page<{ data?: PrintModel }>("AddPrinterPage", ({ data }) => {
  const printer = reactive(
    data ? PrintModel.fromJson(data.toJson()) : new PrintModel({ name: "", printType: 0, linesNum: 1 }),
  );
  const access = reactive({ sn: "", key: "" });
  const chooseOrders = () =>
    showOrderMultipleDialog(printer.supportOrderType, (kinds) => {
      printer.supportOrderType = kinds;
    });

  const uses = () => (
    <div class={css.uses} role="radiogroup" aria-labelledby="printer-use">
      {USES.map(({ name, picture }, use) => (
        // biome-ignore lint/a11y/useSemanticElements: a tile, not a round mark
        <button
          key={name}
          type="button"
          role="radio"
          aria-checked={printer.printType === use}
          class={css.use}
          onClick={() => {
            printer.printType = use;
          }}
        >
          <Picture name={picture} size={24} />
          {name}
        </button>
      ))}
    </div>
  );
  const widths = () =>
    WIDTHS.map((width) => {
      const isChosen = printer.widthType === width;
      return (
        <button
          key={width}
          type="button"
          class={css.width}
          aria-pressed={isChosen}
          onClick={() => {
            printer.widthType = width;
          }}
        >
          <Picture name={isChosen ? "ic_bottom_selected" : "ic_bottom_noselected"} size={20} />
          {width}mm
        </button>
      );
    });

  return () => (
    <PageFrame
      title={data ? "飞蛾打印机" : "添加飞蛾打印机"}
      v-slots={{
        bottom: () => (
          <footer class={css.bottom}>
            <ButtonTips title="保存" onClick={() => toast("暂不支持在这里保存打印机")} />
          </footer>
        ),
      }}
    >
      <h2 id="printer-use" class={css.heading}>
        打印机用途
      </h2>
      {uses()}
      <LinearGroup>
        <LinearLayout
          label="打印机名称"
          alignEnd
          placeholder={HINT}
          value={printer.name ?? ""}
          onInput={(text) => {
            printer.name = text;
          }}
        />
        <LinearLayout
          label="打印机SN"
          alignEnd
          placeholder={HINT}
          value={access.sn}
          onInput={(text) => {
            access.sn = text;
          }}
        />
        <LinearLayout
          label="打印机密码"
          alignEnd
          inputmode="numeric"
          placeholder={HINT}
          value={access.key}
          onInput={(text) => {
            access.key = text;
          }}
        />
        <LinearLayout label="打印纸宽度" alignEnd>
          {widths()}
        </LinearLayout>
      </LinearGroup>
      <LinearGroup>
        <LinearLayout label="其他设置" arrow onClick={chooseOrders} />
        <LinearLayout label="走纸行数" alignEnd suffix="行" arrow>
          <NumberField
            value={printer.linesNum}
            digits={2}
            placeholder={HINT}
            onChange={(value) => {
              printer.linesNum = value;
            }}
          />
        </LinearLayout>
        <LinearLayout label="打印份数" alignEnd suffix="份" arrow>
          <NumberField
            value={printer.printNum}
            digits={2}
            placeholder={HINT}
            onChange={(value) => {
              printer.printNum = value;
            }}
          />
        </LinearLayout>
        <LinearLayout label="打印订单限制" arrow onClick={chooseOrders} />
        <LinearLayout label="打印区域" arrow onClick={chooseOrders} />
      </LinearGroup>
    </PageFrame>
  );
});
