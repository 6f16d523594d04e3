import { bind, passes } from "#/common/form";
import { useHardwareScanner } from "#/common/hardware_scanner";
import { Button } from "#/common/widgets/button";
import { LinearLayout } from "#/common/widgets/form_rows";
import { Hint } from "#/common/widgets/hint";
import { NumberField } from "#/common/widgets/number_field";
import { SheetFrame, showSheet } from "#/common/widgets/sheet";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import { type BigPackage, queryGoodsMini } from "#/services/goods/goods_manager";
import { getEAN13BarCode } from "#/utils/ean13_barcode_util";
import { Observed } from "#/utils/observed";
import { pick } from "#/utils/pick";
import { priceOf } from "./goods_form";
import css from "./goods_form.module.css";
import { isMalformed } from "./goods_form_state";

export const PACKAGE_NOTE =
  "多包装商品开启后，多包装商品的库存将统一换算为最小包装，计入库存总量。开启后不支持商品多规格设置。";

/** A copy of the package: closing the sheet discards what was typed. */
export class PackageAddState extends Observed implements BigPackage {
  unit: BigPackage["unit"] = null;
  goodsBarcode = "";
  packageName = "";
  libraryName = "";
  goodsPrice = "";
  packageFactor: number | null = null;

  constructor(before: BigPackage | null) {
    super();
    Object.assign(this, before);
  }

  /** A name that was typed stays, and one from the library gives way to that of the next code. */
  async scanned(code: string) {
    this.goodsBarcode = code;
    const { productName } = await queryGoodsMini(code);
    if (this.goodsBarcode !== code) return; // another one was scanned meanwhile
    const isTyped = this.packageName !== "" && this.packageName !== this.libraryName;
    if (productName && !isTyped) this.packageName = this.libraryName = productName;
  }

  get checks() {
    return [
      this.packageName === "" && "请输入商品名称",
      this.goodsPrice === "" && "请输入商品售价",
      isMalformed(this.goodsPrice) && "请输入正确的零售价",
      this.packageFactor === null && "请输入大包装单品数",
    ];
  }

  get entered(): BigPackage {
    const fields = pick(this, "unit", "packageName", "libraryName", "goodsPrice", "packageFactor");
    return { ...fields, goodsBarcode: this.goodsBarcode || getEAN13BarCode() };
  }
}

/** Asks for a larger pack of new goods, beginning with what was entered before: it is saved together with the goods. */
export const showPackageAddPage = (before: BigPackage | null) =>
  showSheet<BigPackage>((sheet) => {
    const state = new PackageAddState(before);
    useHardwareScanner(sheet, (code) => state.scanned(code));
    const scan = async () => {
      const code = await Application.pushForResult(Routes.scanPage);
      if (code) await state.scanned(code);
    };
    const chooseUnit = async () => {
      state.unit = (await Application.pushForResult(Routes.unitSelectedPage)) ?? state.unit;
    };
    const save = () => passes(state.checks) && sheet.close(state.entered);

    const scanButton = () => <Button plain icon="ic_scan" aria-label="扫码" class={css.scan} onClick={scan} />;
    const rows = () => (
      <>
        <LinearLayout
          data-barcode
          label="商品条码"
          placeholder="如无条码系统自动生成"
          {...bind(state, "goodsBarcode")}
          v-slots={{ suffix: scanButton }}
        />
        <LinearLayout label="商品名称" required placeholder="例如：可口可乐 500ml" {...bind(state, "packageName")} />
        <LinearLayout
          label="零售价"
          required
          placeholder="请输入价格"
          suffix="元"
          inputmode="decimal"
          filter={priceOf}
          {...bind(state, "goodsPrice")}
        />
        <LinearLayout label="单位" value={state.unit?.unitName ?? "默认单位"} arrow onClick={chooseUnit} />
        <LinearLayout label="大包装单品数" required>
          <NumberField placeholder="请输入" {...bind(state, "packageFactor")} />
        </LinearLayout>
        <Hint text={PACKAGE_NOTE} />
      </>
    );
    const bottom = () => <Button onClick={save}>保存</Button>;
    return () => <SheetFrame title="关联大包装" v-slots={{ default: rows, bottom }} />;
  });
