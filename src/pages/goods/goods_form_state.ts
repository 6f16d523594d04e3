import type { GoodsQuery } from "#/model/goods/goods_query_resp";
import type { MerchantList } from "#/model/merchant_list_resp";
import type { Id } from "#/model/record";
import { toast } from "#/overlay/toast";
import type { BigPackage, GoodsFields } from "#/services/goods/goods_manager";
import * as GoodsManager from "#/services/goods/goods_manager";
import { getEAN13BarCode } from "#/utils/ean13_barcode_util";
import { writeJson } from "#/utils/json";
import { getDoubleByValueStr } from "#/utils/num_util";
import { Observed } from "#/utils/observed";

const blank = (): GoodsFields => ({
  categoryId: null,
  goodsBrandId: null,
  goodsUnitId: null,
  goodsName: "",
  goodsPrice: null,
  goodsCostPrice: null,
  memberPrice: null,
  isWeighed: false,
  expirationDay: null,
  expirationWarnDay: null,
  stockWarnLowerLimit: null,
  stockWarnUpperLimit: null,
  weighingCode: "",
  plu: "",
  shortcut: "",
  useBarcodeScale: false,
  inputTaxRate: null,
  outputTaxRate: null,
  goodsOriginPlace: "",
  goodsSpecInfo: "",
});

/** What the forms of new and of old goods have in common: the fields, and the names of what was chosen for them. */
export class GoodsFormState extends Observed {
  fields = blank();
  categoryName: string | null = null;
  brandName: string | null = null;
  unitName: string | null = null;
  /** 保质期管理 shows its two fields; the backend is not told of it. */
  hasShelfLife = false;

  constructor(readonly store: MerchantList | null) {
    super();
  }
  protected get merchantCode() {
    return this.store?.merchantCode;
  }
}

export class GoodsAddState extends GoodsFormState {
  barcode = "";
  hasPackage = false;
  bigPackage: BigPackage | null = null;
  /** Saved, but its package was refused: what was sent, and the new goods' id. */
  private saved: { goodsId: Id; sent: string } | null = null;

  /** What is saved keeps its barcode. */
  get isSaved() {
    return this.saved !== null;
  }

  /** Fills in what the public goods library knows of a code. */
  async scanned(code: string) {
    if (this.isSaved) return;
    this.barcode = code;
    const { productName, productPrice } = await GoodsManager.queryGoodsMini(code);
    if (this.barcode !== code) return; // another one was scanned meanwhile
    if (productName) this.fields.goodsName = productName;
    if (productPrice) this.fields.goodsPrice = getDoubleByValueStr(productPrice);
  }

  /** Saves the goods and then its package. Tried again, it sends only what has not been accepted. */
  async save(): Promise<boolean> {
    const { fields, merchantCode, bigPackage } = this;
    if (this.barcode === "") this.barcode = getEAN13BarCode();
    const sent = writeJson(fields);
    if (!this.saved) {
      const goodsId = await GoodsManager.addGoods({ fields, goodsBarcode: this.barcode, merchantCode });
      if (goodsId === null) return false;
      this.saved = { goodsId, sent };
    } else if (this.saved.sent !== sent) {
      const { goodsId } = this.saved;
      if (!(await GoodsManager.updateGoods({ fields, goodsId, goodsStatus: 0, merchantCode }))) return false;
      this.saved = { goodsId, sent };
    }
    if (this.hasPackage && bigPackage) {
      const { goodsId } = this.saved;
      if (!(await GoodsManager.addPackageGoods({ goodsId, bigPackage, merchantCode }))) return false;
    }
    toast("商品添加成功");
    return true;
  }

  /** For the next goods. */
  clear() {
    Object.assign(this, new GoodsAddState(this.store));
  }
}

/** The states of goods, by their codes. */
export const GOODS_STATUS = ["正常", "售罄", "预淘汰", "淘汰"];

export class GoodsEditState extends GoodsFormState {
  /** What is stored; null until it has arrived. */
  goods: GoodsQuery | null = null;
  goodsStatus: number | null = null;
  loading = false;

  constructor(
    store: MerchantList | null,
    private readonly goodsId: Id,
  ) {
    super(store);
  }

  async load() {
    const { goodsId, merchantCode } = this;
    this.loading = true;
    try {
      const goods = await GoodsManager.queryGoods({ goodsId, merchantCode });
      if (goods) this.fill(goods);
    } finally {
      this.loading = false;
    }
  }

  private fill(goods: GoodsQuery) {
    this.goods = goods;
    this.goodsStatus = goods.goodsStatus;
    this.categoryName = goods.categoryName;
    this.brandName = goods.goodsBrand;
    this.unitName = goods.goodsUnit;
    this.hasShelfLife = goods.stockControlSwitch === 0;
    this.fields = {
      categoryId: goods.categoryId,
      goodsBrandId: goods.goodsBrandId,
      goodsUnitId: goods.goodsUnitId,
      goodsName: goods.goodsName ?? "",
      goodsPrice: goods.goodsPrice,
      goodsCostPrice: goods.goodsCostPrice,
      memberPrice: goods.memberPriceData?.memberPrice ?? null,
      isWeighed: goods.goodsUnitType === 1,
      expirationDay: goods.expirationDay,
      expirationWarnDay: goods.expirationWarnDay,
      stockWarnLowerLimit: goods.stockWarnLowerLimit,
      stockWarnUpperLimit: goods.stockWarnUpperLimit,
      weighingCode: goods.weighingCode ?? "",
      plu: goods.plu ?? "",
      shortcut: goods.shortcut ?? "",
      useBarcodeScale: goods.useBarcodeScale === 1,
      inputTaxRate: goods.inputTaxRate,
      outputTaxRate: goods.outputTaxRate,
      goodsOriginPlace: goods.goodsOriginPlace ?? "",
      goodsSpecInfo: goods.goodsSpecInfo ?? "",
    };
  }

  save() {
    const { fields, goodsId, goodsStatus, merchantCode } = this;
    return GoodsManager.updateGoods({ fields, goodsId, goodsStatus, merchantCode });
  }
}
