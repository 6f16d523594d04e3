import { passes } from "#/common/form";
import { Loaded } from "#/common/loaded";
import type { GoodsPackage, GoodsQuery } from "#/model/goods/goods_query_resp";
import type { MerchantList } from "#/model/merchant_list_resp";
import type { Id } from "#/model/record";
import { toast } from "#/overlay/toast";
import type { BigPackage, GoodsFields } from "#/services/goods/goods_manager";
import * as GoodsManager from "#/services/goods/goods_manager";
import { keepsEmptied } from "#/services/kept_texts";
import { isSaved, sendOrLookUp, unlessFailed } from "#/services/lost_answer";
import { forget, recall, remember } from "#/services/unanswered";
import { getEAN13BarCode } from "#/utils/ean13_barcode_util";
import { writeJson } from "#/utils/json";
import { getDoubleByValueStr, realText } from "#/utils/num_util";
import { Observed } from "#/utils/observed";
import { withOwnChanges } from "#/utils/own_changes";

const blank = (): GoodsFields => ({
  categoryId: null,
  goodsBrandId: null,
  goodsUnitId: null,
  goodsName: "",
  goodsPrice: "",
  goodsCostPrice: "",
  memberPrice: "",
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

const storedFields = (goods: GoodsQuery): GoodsFields => ({
  categoryId: goods.categoryId,
  goodsBrandId: goods.goodsBrandId,
  goodsUnitId: goods.goodsUnitId,
  goodsName: goods.goodsName ?? "",
  goodsPrice: goods.goodsPrice === null ? "" : realText(goods.goodsPrice),
  goodsCostPrice: goods.goodsCostPrice ?? "",
  memberPrice: goods.memberPriceData?.memberPrice ?? "",
  isWeighed: goods.goodsUnitType === 1,
  expirationDay: goods.expirationDay,
  expirationWarnDay: goods.expirationWarnDay,
  stockWarnLowerLimit: goods.stockWarnLowerLimit ? getDoubleByValueStr(goods.stockWarnLowerLimit) : null,
  stockWarnUpperLimit: goods.stockWarnUpperLimit ? getDoubleByValueStr(goods.stockWarnUpperLimit) : null,
  weighingCode: goods.weighingCode ?? "",
  plu: goods.plu ?? "",
  shortcut: goods.shortcut ?? "",
  useBarcodeScale: goods.useBarcodeScale === 1,
  inputTaxRate: goods.inputTaxRate,
  outputTaxRate: goods.outputTaxRate,
  goodsOriginPlace: goods.goodsOriginPlace ?? "",
  goodsSpecInfo: goods.goodsSpecInfo ?? "",
});

/** The backend may write "7.5" for "7.50", and 0 for a price that was left out. */
const samePrice = (one: string, other: string) => getDoubleByValueStr(one) === getDoubleByValueStr(other);

/**
 * Whether `goods` were created from `sent`: they are new (no stock, no packages) and their fields match. Ids that the user did
 * not choose are ignored, since the backend fills them in.
 */
function isMadeFrom(goods: GoodsQuery, sent: GoodsFields) {
  const stored = storedFields(goods);
  const isNew = goods.stock === 0 && !getDoubleByValueStr(goods.goodsStock) && !goods.goodsPackageList?.length;
  return (
    goods.goodsId !== null &&
    isNew &&
    stored.isWeighed === sent.isWeighed &&
    (["goodsName", "goodsSpecInfo", "goodsOriginPlace"] as const).every(
      (name) => stored[name].trim() === sent[name].trim(),
    ) &&
    (["categoryId", "goodsBrandId", "goodsUnitId"] as const).every(
      (name) => !sent[name] || stored[name] === sent[name],
    ) &&
    (Object.keys(PRICES) as PriceName[]).every((name) => samePrice(stored[name], sent[name]))
  );
}

const isPackageMadeFrom = (stored: GoodsPackage, sent: BigPackage) =>
  stored.goodsBarcode === sent.goodsBarcode &&
  stored.packageFactor === sent.packageFactor &&
  stored.goodsPrice === getDoubleByValueStr(sent.goodsPrice);

/** The prices with their labels, in the order in which they are checked. */
export const PRICES = { goodsPrice: "零售价", goodsCostPrice: "成本价", memberPrice: "会员价" };
export type PriceName = keyof typeof PRICES;

/** "12.", ".5" and "1.2.3". An empty price is for the backend to judge. */
export const isMalformed = (price: string) => /^\.|\.$|\..*\./.test(price);

/** Whether the prices that differ from `before` are well formed. The first that is not is named in a toast. */
const pricesPass = (fields: GoodsFields, before = blank()) =>
  passes(
    (Object.keys(PRICES) as PriceName[]).map(
      (name) => fields[name] !== before[name] && isMalformed(fields[name]) && `请输入正确的${PRICES[name]}`,
    ),
  );

/** Saving again is safe: it begins with a look-up, and the backend takes a barcode only once. */
const TRY_AGAIN = "请检查网络后再次保存，不会重复添加。";

/** What the forms of new and of stored goods have in common: the fields, and the names of what was chosen for them. */
export class GoodsFormState extends Observed {
  fields = blank();
  categoryName: string | null = null;
  brandName: string | null = null;
  unitName: string | null = null;
  /** 保质期管理 shows its two fields; the switch itself is not sent. */
  hasShelfLife = false;

  constructor(readonly store: MerchantList | null) {
    super();
  }
  protected get merchantCode() {
    return this.store?.merchantCode;
  }
}

/** New goods whose save has no response yet are remembered by their store, under their barcode. */
const GOODS = "goods";

interface Saved {
  goodsId: Id;
  fields: GoodsFields;
}

export class GoodsAddState extends GoodsFormState {
  barcode = "";
  hasPackage = false;
  bigPackage: BigPackage | null = null;
  /** The goods are saved, but not yet their package: the new goods' id, and the fields as they were sent. */
  private saved: Saved | null = null;
  /** The outcome of saving the package is unknown. */
  private isPackageUnknown = false;
  private lastScan = "";
  /** The keys under which this form's own saves are remembered. */
  private readonly ownTries = new Set<string>();

  /** Once the goods are saved, their barcode cannot be changed. */
  get isSaved() {
    return this.saved !== null;
  }

  /** Fills in what the goods library knows of a code. Only another code than the last replaces a name or price typed before it. */
  async scanned(code: string) {
    if (this.isSaved) return toast("请先保存当前商品", { centered: true });
    this.barcode = code;
    const isOther = this.lastScan !== "" && this.lastScan !== code;
    const { goodsName, goodsPrice } = isOther ? this.fields : blank();
    this.lastScan = code;
    const { productName, productPrice } = await GoodsManager.queryGoodsMini(code);
    if (this.barcode !== code) return; // another one was scanned meanwhile
    if (productName && this.fields.goodsName === goodsName) this.fields.goodsName = productName;
    if (productPrice && this.fields.goodsPrice === goodsPrice) this.fields.goodsPrice = productPrice;
  }

  /** Saves the goods and then its package. Tried again, it sends only what has not been accepted. */
  async save(): Promise<boolean> {
    if (!pricesPass(this.fields)) return false;
    const { merchantCode, bigPackage } = this;
    const fields = { ...this.fields };
    if (this.barcode === "") {
      // After a restart the same goods get the code that they were sent with, under which they are found.
      const equal = (await this.unanswered()).find(({ content }) => writeJson(content) === writeJson(fields));
      this.barcode = equal?.number ?? getEAN13BarCode();
    }
    this.saved ??= (await this.findUnknownGoods(fields)) ?? (await this.addGoods(fields));
    if (!this.saved) return false;
    const { goodsId } = this.saved;
    if (writeJson(this.saved.fields) !== writeJson(fields)) {
      const changed = { fields, goodsId, goodsStatus: GoodsManager.ON_SALE, merchantCode };
      if (!(await isSaved(() => GoodsManager.updateGoods(changed)))) return false;
      this.saved = { goodsId, fields };
    }
    if (this.hasPackage && bigPackage && !(await this.addPackage(goodsId, bigPackage))) return false;
    toast("商品添加成功");
    return true;
  }

  private async addGoods(fields: GoodsFields): Promise<Saved | null> {
    const { barcode, merchantCode } = this;
    const sent = await remember(GOODS, merchantCode ?? "", fields, barcode);
    this.ownTries.add(sent.key);
    const outcome = await sendOrLookUp<Saved>({
      what: "商品保存",
      advice: TRY_AGAIN,
      send: async () => {
        const goodsId = await GoodsManager.addGoods({ fields, goodsBarcode: barcode, merchantCode });
        return goodsId !== null && { goodsId, fields };
      },
      lookUp: () => this.findUnknownGoods(fields),
    });
    if (outcome.state !== "unknown") await forget(sent);
    // An earlier try that never arrived must not be taken for these goods.
    if (outcome.state === "done") await forget(...(await this.triesOfBarcode()));
    return outcome.state === "done" ? outcome.value : null;
  }

  /**
   * The goods under this barcode, if an unanswered save of this form, or of the same fields, made them. Anybody else's must be neither
   * adopted nor overwritten.
   */
  private async findUnknownGoods(fields: GoodsFields): Promise<Saved | null> {
    const { barcode, merchantCode } = this;
    const all = await this.triesOfBarcode();
    const tries = all.filter(({ key, content }) => this.ownTries.has(key) || writeJson(content) === writeJson(fields));
    const found = tries.length > 0 ? await GoodsManager.lookUpGoods({ barcode, merchantCode }) : null;
    const sent = found && tries.find(({ content }) => isMadeFrom(found, content));
    if (!sent) return null;
    await forget(...all);
    return { goodsId: found.goodsId, fields: sent.content };
  }

  private unanswered() {
    return recall<GoodsFields>(GOODS, this.merchantCode ?? "");
  }

  private async triesOfBarcode() {
    return (await this.unanswered()).filter(({ number }) => number === this.barcode);
  }

  private async addPackage(goodsId: Id, bigPackage: BigPackage): Promise<boolean> {
    const { barcode, merchantCode } = this;
    const lookUp = async () => {
      const packages = (await GoodsManager.lookUpGoods({ barcode, merchantCode }))?.goodsPackageList ?? [];
      return packages.some((one) => isPackageMadeFrom(one, bigPackage));
    };
    if (this.isPackageUnknown && (await lookUp())) return true;
    const send = () => GoodsManager.addPackageGoods({ goodsId, bigPackage, merchantCode });
    const { state } = await sendOrLookUp({ what: "大包装保存", advice: TRY_AGAIN, send, lookUp });
    this.isPackageUnknown ||= state === "unknown";
    return state === "done";
  }

  /** Resets the form for the next goods. */
  clear() {
    Object.assign(this, new GoodsAddState(this.store));
  }
}

/** The states of goods, by their codes. */
export const GOODS_STATUS = ["正常", "售罄", "预淘汰", "淘汰"];

export class GoodsEditState extends GoodsFormState {
  /** Each time it is read, the form begins anew with it. */
  readonly goods = new Loaded(async () => {
    const goods = await GoodsManager.queryGoods({ goodsId: this.goodsId, merchantCode: this.merchantCode });
    if (goods) this.fill(goods);
    return goods;
  });
  goodsStatus: number | null = null;

  constructor(
    store: MerchantList | null,
    private readonly goodsId: Id,
  ) {
    super(store);
  }

  private fill(goods: GoodsQuery) {
    this.goodsStatus = goods.goodsStatus;
    this.categoryName = goods.categoryName;
    this.brandName = goods.goodsBrand;
    this.unitName = goods.goodsUnit;
    this.hasShelfLife = goods.stockControlSwitch === 0;
    this.fields = storedFields(goods);
  }

  /**
   * Saves the user's changes, and leaves the rest as another till may have made it. A malformed price that is already stored does not
   * stand in the way of other changes.
   */
  async save() {
    const { goodsId, merchantCode } = this;
    const opened = this.goods.value;
    if (!opened || !pricesPass(this.fields, storedFields(opened))) return false;
    const latest = await unlessFailed(GoodsManager.queryGoods({ goodsId, merchantCode }));
    if (!latest) return false;
    const before = storedFields(latest);
    const fields = withOwnChanges(storedFields(opened), this.fields, before);
    const goodsStatus = withOwnChanges(opened.goodsStatus, this.goodsStatus, latest.goodsStatus);
    const send = () => GoodsManager.updateGoods({ fields, goodsId, goodsStatus, merchantCode });
    const reload = async () => (await this.goods.reload()) && this.fields;
    return (await isSaved(send)) && !(await keepsEmptied(before, fields, reload));
  }
}
