import { defineComponent } from "vue";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { ButtonTips } from "#/common/widgets/button_tips";
import { LinearLayout } from "#/common/widgets/form_rows";
import { NumberField, PriceField } from "#/common/widgets/number_field";
import { Picture } from "#/common/widgets/picture";
import { SheetFrame } from "#/common/widgets/sheet_frame";
import { open } from "#/overlay/stack";
import { toast } from "#/overlay/toast";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import { type BigPackage, queryGoodsMini } from "#/services/goods/goods_manager";
import { getEAN13BarCode } from "#/utils/ean13_barcode_util";
import { Observed } from "#/utils/observed";
import { digitsOf, LABEL } from "./goods_form";
import css from "./goods_form.module.css";

export const PACKAGE_NOTE =
  "多包装商品开启后，多包装商品的库存将统一换算为最小包装，计入库存总量。开启后不支持商品多规格设置。";

/** What is typed; the caller keeps what it has until this is handed over. */
class PackageAddState extends Observed implements BigPackage {
  unit: BigPackage["unit"] = null;
  goodsBarcode = "";
  packageName = "";
  goodsPrice: number | null = null;
  packageFactor: number | null = null;

  constructor(before: BigPackage | null) {
    super();
    Object.assign(this, before);
  }

  async scanned(code: string) {
    this.goodsBarcode = code;
    const { productName } = await queryGoodsMini(code);
    if (productName) this.packageName = productName;
  }

  /** What is still to be filled in. */
  get missing() {
    if (this.packageName === "") return "请输入商品名称";
    if (this.goodsPrice === null) return "请输入商品售价";
    if (this.packageFactor === null) return "请输入大包装单品数";
    return null;
  }

  get entered(): BigPackage {
    const { unit, goodsBarcode, packageName, goodsPrice, packageFactor } = this;
    return { unit, goodsBarcode: goodsBarcode || getEAN13BarCode(), packageName, goodsPrice, packageFactor };
  }
}

const PackageAddPage = defineComponent(
  (props: { before: BigPackage | null; onClose: (entered?: BigPackage) => void }) => {
    const state = new PackageAddState(props.before);
    const scan = async () => {
      const code = await Application.pushForResult(Routes.scanPage);
      if (code) await state.scanned(code);
    };
    const chooseUnit = async () => {
      state.unit = (await Application.pushForResult(Routes.unitSelectedPage)) ?? state.unit;
    };
    const save = () => (state.missing ? toast(state.missing) : props.onClose(state.entered));

    const rows = () => (
      <>
        <LinearLayout
          label="商品条码"
          labelWidth={LABEL}
          value={state.goodsBarcode}
          placeholder="如无条码系统自动生成"
          inputmode="numeric"
          onInput={(typed) => {
            state.goodsBarcode = digitsOf(typed, 20);
          }}
          v-slots={{
            suffix: () => (
              <button type="button" class={css.scan} aria-label="扫码" onClick={scan}>
                <Picture name="ic_scan" size={22} />
              </button>
            ),
          }}
        />
        <LinearLayout
          label="商品名称"
          tips=" *"
          labelWidth={LABEL}
          value={state.packageName}
          placeholder="例如：可口可乐 500ml"
          onInput={(typed) => {
            state.packageName = typed;
          }}
        />
        <LinearLayout label="零售价" tips=" *" labelWidth={LABEL} suffix="元">
          <PriceField
            value={state.goodsPrice}
            placeholder="请输入价格"
            onChange={(value: number | null) => {
              state.goodsPrice = value;
            }}
          />
        </LinearLayout>
        <LinearLayout
          label="单位"
          labelWidth={LABEL}
          value={state.unit?.unitName ?? "默认单位"}
          arrow
          onClick={chooseUnit}
        />
        <LinearLayout label="大包装单品数" tips=" *" labelWidth={LABEL}>
          <NumberField
            value={state.packageFactor}
            placeholder="请输入"
            onChange={(value: number | null) => {
              state.packageFactor = value;
            }}
          />
        </LinearLayout>
        <p class={css.note}>{PACKAGE_NOTE}</p>
      </>
    );
    const bottom = () => (
      <BottomBar>
        <ButtonTips title="保存" onClick={save} />
      </BottomBar>
    );
    return () => <SheetFrame title="关联大包装" onBack={() => props.onClose()} v-slots={{ default: rows, bottom }} />;
  },
);

/** Asks for a larger pack of new goods, beginning with what was entered before: it is saved together with the goods. */
export function showPackageAddPage(before: BigPackage | null): Promise<BigPackage | undefined> {
  const sheet = open<BigPackage>({
    look: "sheet",
    draw: () => <PackageAddPage before={before} onClose={(entered?: BigPackage) => sheet.close(entered)} />,
  });
  return sheet.result;
}
