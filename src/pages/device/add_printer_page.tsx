import { reactive } from "vue";
import { bind } from "#/common/form";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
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

/** The settings form of a cloud printer: for a new one or, with `data`, to view an existing one. */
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
          <BottomBar>
            <Button onClick={() => toast("暂不支持在这里保存打印机")}>保存</Button>
          </BottomBar>
        ),
      }}
    >
      <h2 id="printer-use" class={css.heading}>
        打印机用途
      </h2>
      {uses()}
      <LinearGroup>
        <LinearLayout label="打印机名称" placeholder={HINT} {...bind(printer, "name")} />
        <LinearLayout label="打印机SN" placeholder={HINT} {...bind(access, "sn")} />
        <LinearLayout label="打印机密码" inputmode="numeric" placeholder={HINT} {...bind(access, "key")} />
        <LinearLayout label="打印纸宽度">{widths()}</LinearLayout>
      </LinearGroup>
      <LinearGroup>
        <LinearLayout label="其他设置" arrow onClick={chooseOrders} />
        <LinearLayout label="走纸行数" suffix="行" arrow>
          <NumberField digits={2} placeholder={HINT} {...bind(printer, "linesNum")} />
        </LinearLayout>
        <LinearLayout label="打印份数" suffix="份" arrow>
          <NumberField digits={2} placeholder={HINT} {...bind(printer, "printNum")} />
        </LinearLayout>
        <LinearLayout label="打印订单限制" arrow onClick={chooseOrders} />
        <LinearLayout label="打印区域" arrow onClick={chooseOrders} />
      </LinearGroup>
    </PageFrame>
  );
});
