/*
 * Answers requests about a head office's goods catalogue: its categories, brands, units and the
 * goods of its stores. ofCatalogue finds the catalogue by appId and ofStore builds on it to pick
 * one store's goods, so answers made with them run only once these are found. Changes are made in
 * the catalogue's own arrays and objects, which later requests read again. Goods leave through
 * sent or sentWhole, which look up names by id at that moment, so a renamed brand or unit shows at
 * once.
 */
import { type Answers, failed, type Question, success } from "../answer";
import {
  addCategory,
  type Catalogue,
  type Category,
  catalogueOf,
  LIBRARY,
  newId,
  type StoredGoods,
} from "../data/goods";
import { type Params, retailPageOf } from "../stock_answer";

/** Answers for one head office's goods. The app sends these requests unsigned. */
const ofCatalogue = (answer: (catalogue: Catalogue, params: Params) => unknown) => ({
  signedWith: "optional" as const,
  answer({ params }: Question) {
    const catalogue = catalogueOf(params.appId);
    return catalogue ? answer(catalogue, params) : failed("商户不存在");
  },
});
/** Answers for the goods of one of its stores. */
export const ofStore = (answer: (goods: StoredGoods[], params: Params, catalogue: Catalogue) => unknown) =>
  ofCatalogue((catalogue, params) => {
    // The store is sought inside the catalogue of the appId, so a store of another head office
    // counts as not found.
    const goods = catalogue.stores.get(params.merchantCode);
    return goods ? answer(goods, params, catalogue) : failed("门店不存在");
  });

// --- categories -------------------------------------------------------------------------------

const below = (category: Category): Category[] => [category, ...category.children.flatMap(below)];
/**
 * Flattens the tree, parents before children, and takes the first match. Ids are compared as text
 * because a request carries "12" where the catalogue holds 12.
 */
const findCategory = ({ categories }: Catalogue, id: unknown) =>
  categories.flatMap(below).find(({ categoryId }) => String(categoryId) === String(id));
/** The list that a category stands in. */
const siblingsOf = (catalogue: Catalogue, { parentCategoryId }: Category) =>
  (parentCategoryId && findCategory(catalogue, parentCategoryId)?.children) || catalogue.categories;

// --- goods as they are sent -------------------------------------------------------------------

export function sent(goods: StoredGoods, catalogue: Catalogue) {
  // Takes packages, isWeighed and more out of the reply; sentWhole sends them in another form.
  // memberPrice is also taken out but put back below.
  const { packages, memberPrice, isWeighed, more, ...own } = goods;
  return {
    ...own,
    categoryName: findCategory(catalogue, own.categoryId)?.categoryName ?? null,
    goodsBrand: catalogue.brands.find(({ id }) => id === own.goodsBrandId)?.brandName ?? null,
    goodsUnit: unitName(catalogue, own.goodsUnitId),
    goodsImg: null,
    packageFactor: 1,
    memberPrice,
    updateTime: own.createTime,
  };
}
const unitName = ({ units }: Catalogue, id: number) => units.find(({ unitId }) => unitId === id)?.unitName ?? null;

/**
 * A missing or empty text gives null, where Number("") would give 0.
 */
const whole = (text: string | undefined) => (text ? Number(text) : null);

/**
 * The order of the spreads matters: more holds texts as the form sent them, and the fields after
 * it replace some with numbers. An expirationDay of "30" thus goes out as 30, and one never sent
 * as null. Stock control counts as on and the barcode scale as off when the form said nothing.
 */
export function sentWhole(goods: StoredGoods, catalogue: Catalogue) {
  const { more } = goods;
  return {
    ...sent(goods, catalogue),
    ...more,
    goodsStock: String(goods.stock),
    memberPriceData: { memberPrice: goods.memberPrice, memberPrice1: null, memberPrice2: null, memberPrice3: null },
    goodsUnitType: goods.isWeighed ? 1 : 0,
    goodsPackageList: goods.packages.map((one) => ({ ...one, goodsUnit: unitName(catalogue, one.goodsUnitId) })),
    expirationDay: whole(more.expirationDay),
    expirationWarnDay: whole(more.expirationWarnDay),
    stockControlSwitch: Number(more.stockControlSwitch ?? 1),
    useBarcodeScale: Number(more.useBarcodeScale ?? 0),
  };
}

/** The goods of a category and of those below it. */
export function inCategory(goods: StoredGoods[], catalogue: Catalogue, id: string | undefined) {
  // Without an id the caller gets the store's own array, not a copy, so the result must not be
  // sorted or spliced.
  if (!id) return goods;
  const category = findCategory(catalogue, id);
  // An id that matches no category makes an empty set, and so an empty list instead of the whole
  // store.
  const ids = new Set(category && below(category).map(({ categoryId }) => categoryId));
  return goods.filter(({ categoryId }) => ids.has(categoryId));
}

// --- saving goods -----------------------------------------------------------------------------

const isPrice = (text: string | undefined) => /^\d+(\.\d+)?$/.test(text ?? "");
/**
 * Barcodes of goods and of their packages share one space within a store, so a package cannot take
 * the code of single goods or the other way round.
 */
const isTaken = (goods: StoredGoods[], barcode: string) =>
  goods.some((one) => [one, ...one.packages].some(({ goodsBarcode }) => goodsBarcode === barcode));

/**
 * Form fields that are stored as text under more, without a check. A field missing here is dropped
 * when goods are saved.
 */
const KEPT_AS_SENT = [
  "expirationDay",
  "expirationWarnDay",
  "stockWarnLowerLimit",
  "stockWarnUpperLimit",
  "stockControlSwitch",
  "weighingCode",
  "plu",
  "shortcut",
  "useBarcodeScale",
  "inputTaxRate",
  "outputTaxRate",
  "goodsOriginPlace",
  "goodsSpecInfo",
];

/** What a form says of goods: a field that was not sent is empty. A text: why it is refused. */
function formOf(params: Params) {
  if (!params.goodsName?.trim()) return "请输入商品名称";
  if (!isPrice(params.goodsPrice)) return "请输入正确的零售价";
  if (params.goodsCostPrice && !isPrice(params.goodsCostPrice)) return "请输入正确的成本价";
  // The member price arrives as JSON text: {"memberPrice":9.5} is stored as "9.5", and an absent
  // one as null.
  const memberPrice = params.goodsMemberPrice && JSON.parse(params.goodsMemberPrice).memberPrice;
  return {
    categoryId: Number(params.categoryId ?? 0),
    goodsBrandId: Number(params.goodsBrandId ?? 0),
    goodsUnitId: Number(params.goodsUnitId ?? 0),
    goodsName: params.goodsName as string,
    goodsPrice: Number(params.goodsPrice),
    goodsCostPrice: Number(params.goodsCostPrice ?? 0),
    memberPrice: memberPrice ? String(memberPrice) : null,
    goodsStatus: Number(params.goodsStatus ?? 0),
    isWeighed: params.goodsUnitType === "1",
    more: Object.fromEntries(KEPT_AS_SENT.filter((name) => name in params).map((name) => [name, params[name]])),
  };
}

/**
 * The Swedish locale writes local time as "2024-05-01 09:30:00", a form whose text order is also
 * its time order.
 */
const now = () => new Date().toLocaleString("sv-SE");

/** Keeps a name in a list where no two may be alike. */
const nameFault = (name: string | undefined, taken: string[]) =>
  !name?.trim() ? "名称不能为空" : taken.includes(name) ? "名称已存在" : null;

export default {
  "retail retail/goods/list": ofStore((goods, params, catalogue) => {
    const rows = inCategory(goods, catalogue, params.categoryId);
    return success({
      result: retailPageOf(
        rows.map((one) => sent(one, catalogue)),
        params,
      ),
    });
  }),

  "retail retail/stock/stockStatistics": ofStore((goods, params, catalogue) => {
    // The parameters are texts, so "0" is truthy and does filter: goodsStatus "0" keeps only goods
    // of status 0. A missing or empty parameter leaves its filter out.
    const { goodsInfo = "", goodsBrandId, goodsStatus, minStock, maxStock } = params;
    const rows = inCategory(goods, catalogue, params.goodsCategoryId).filter(
      (one) =>
        [one.goodsName, one.goodsBarcode].some((text) => text.includes(goodsInfo)) &&
        (!goodsBrandId || one.goodsBrandId === Number(goodsBrandId)) &&
        (!goodsStatus || one.goodsStatus === Number(goodsStatus)) &&
        (!minStock || one.stock >= Number(minStock)) &&
        (!maxStock || one.stock <= Number(maxStock)),
    );
    return success({
      result: retailPageOf(
        rows.map((one) => sent(one, catalogue)),
        params,
      ),
    });
  }),

  "retail retail/goods/get": ofStore((goods, params, catalogue) => {
    const one = goods.find(({ goodsId }) => goodsId === Number(params.goodsId));
    return one ? success({ result: sentWhole(one, catalogue) }) : failed("商品不存在");
  }),

  "retail retail/goods/getByBarcode": ofStore((goods, params, catalogue) => {
    if (!params.goodsBarcode) return failed("请输入商品条码");
    // Looks only at the goods' own barcodes, not at those of packages. No match is still a
    // success, with a null result.
    const one = goods.find(({ goodsBarcode }) => goodsBarcode === params.goodsBarcode);
    return success({ result: one ? sentWhole(one, catalogue) : null });
  }),

  "retail retail/goods/save": ofStore((goods, params, catalogue) => {
    const form = formOf(params);
    // formOf gives either a text, the reason for refusal, or the fields to store; this check tells
    // them apart.
    if (typeof form === "string") return failed(form);
    if (!params.goodsBarcode || isTaken(goods, params.goodsBarcode)) return failed("商品条码已存在");
    // One new id serves both fields: 42 gives the code SP00042. Ids of more than five digits are
    // not cut.
    const goodsId = newId();
    const one = {
      goodsId,
      goodsCode: `SP${String(goodsId).padStart(5, "0")}`,
      goodsBarcode: params.goodsBarcode,
      ...form,
      stock: 0,
      packages: [],
      createTime: now(),
    };
    goods.push(one);
    // The reply calls the new goods' key id, so goodsId is taken out of the sent form and put back
    // under that name.
    const { goodsId: id, ...saved } = sent(one, catalogue);
    return success({ result: { id, merchantCode: params.merchantCode, ...saved } });
  }),

  "retail retail/goods/update": ofStore((goods, params) => {
    const one = goods.find(({ goodsId }) => goodsId === Number(params.goodsId));
    const form = formOf(params);
    if (!one) return failed("商品不存在");
    if (typeof form === "string") return failed(form);
    // Overwrites only what the form holds: id, code, barcode, stock, packages and creation time
    // stay. more is replaced as a whole, so an extra field that was not sent this time is lost.
    Object.assign(one, form);
    return success();
  }),

  "retail retail/package/save": ofStore((goods, params) => {
    const one = goods.find(({ goodsId }) => goodsId === Number(params.goodsId));
    const packageFactor = Number(params.packageFactor);
    if (!one) return failed("商品不存在");
    if (!params.packageName?.trim()) return failed("请输入大包装名称");
    if (!isPrice(params.goodsPrice)) return failed("请输入正确的大包装零售价");
    // A missing or non-numeric factor becomes NaN and fails the integer test, as 2.5 does; 2 is
    // the smallest that passes.
    if (!Number.isInteger(packageFactor) || packageFactor < 2) return failed("大包装单品数应为大于1的整数");
    if (!params.goodsBarcode || isTaken(goods, params.goodsBarcode)) return failed("大包装条码已存在");
    one.packages.push({
      goodsPackageId: newId(),
      goodsUnitId: Number(params.goodsUnitId ?? 0),
      packageFactor,
      goodsBarcode: params.goodsBarcode,
      packageName: params.packageName,
      goodsPrice: Number(params.goodsPrice),
    });
    return success();
  }),

  "open goods/miniInfo": {
    signedWith: "optional",
    // A barcode that the library lacks spreads undefined, which adds nothing: the reply is still
    // SUCCESS, only without goods fields.
    answer: ({ params }) => ({ code: "SUCCESS", msg: "成功", ...LIBRARY[params.barcode] }),
  },

  "retail category/list": ofCatalogue(({ categories }) => success({ result: categories })),

  "retail category/create": ofCatalogue((catalogue, { categoryName, parentId }) => {
    const parent = parentId && findCategory(catalogue, parentId);
    if (parentId && !parent) return failed("上级分类不存在");
    // Names are compared only within the list that the new category joins, so the same name may
    // stand under two different parents.
    const fault = nameFault(
      categoryName,
      (parent?.children ?? catalogue.categories).map((one: Category) => one.categoryName),
    );
    if (fault) return failed(fault);
    addCategory(catalogue, categoryName, parent);
    return success({ msg: "新增成功" });
  }),

  "retail category/update": ofCatalogue((catalogue, { categoryId, categoryName, parentId }) => {
    const category = findCategory(catalogue, categoryId);
    const parent = parentId ? findCategory(catalogue, parentId) : null;
    // For parent, null means that none was asked for and undefined that the one asked for was not
    // found. The test on categoryId also turns away the default category, whose id is 0.
    if (!category?.categoryId || parent === undefined) return failed("分类不存在");
    // below starts with the category itself, so this refuses both its own id and a descendant's as
    // the new parent. Either would cut the branch off from the tree and close it into a loop.
    if (parent && below(category).includes(parent)) return failed("不能移到自己的下级分类");
    const from = siblingsOf(catalogue, category);
    // Without a parentId the category stays in its list, and only the name changes.
    const to = parent?.children ?? from;
    // The category itself is left out of the comparison, or saving it under its unchanged name
    // would be refused.
    const fault = nameFault(
      categoryName,
      to.filter((one) => one !== category).map((one) => one.categoryName),
    );
    if (fault) return failed(fault);
    category.categoryName = categoryName;
    // The same object moves from one list to the other and takes its children along.
    // parentCategoryId has to change with it, because siblingsOf relies on it to find the list
    // next time.
    if (to !== from) {
      from.splice(from.indexOf(category), 1);
      to.push(category);
      category.parentCategoryId = parent?.categoryId ?? 0;
    }
    return success({ msg: "修改成功" });
  }),

  "retail category/del": ofCatalogue((catalogue, params) => {
    const category = findCategory(catalogue, params.categoryId);
    if (!category) return failed("分类不存在");
    // Id 0 must stay, since formOf files goods sent without a category under it.
    if (category.categoryId === 0) return failed("默认类别不能删除");
    // Collects the ids of the whole branch while it is still in the tree; the goods below are
    // dropped by these ids.
    const gone = new Set(below(category).map(({ categoryId }) => categoryId));
    // Goods of the branch are deleted in every store, not moved elsewhere. Each store gets a new
    // array, so one fetched earlier no longer shows the store's goods. Setting a key that the Map
    // already has adds no entry, so the loop ends normally.
    for (const [store, goods] of catalogue.stores) {
      catalogue.stores.set(
        store,
        goods.filter(({ categoryId }) => !gone.has(categoryId)),
      );
    }
    const siblings = siblingsOf(catalogue, category);
    siblings.splice(siblings.indexOf(category), 1);
    return success({ msg: "删除成功" });
  }),

  "retail brand/list": ofCatalogue(({ brands }, { pageNum = "1", pageSize = "20" }) => {
    // Pages count from 1: page 2 with size 20 starts at index 20. The total is taken from all
    // brands, not from the page.
    const from = (Number(pageNum) - 1) * Number(pageSize);
    const list = brands.slice(from, from + Number(pageSize)).map((brand) => ({ ...brand, status: 0 }));
    return success({ result: { total: brands.length, list } });
  }),

  "retail brand/save": ofCatalogue(({ brands }, { brandName, brandEncoded }) => {
    const fault = nameFault(
      brandName,
      brands.map((one) => one.brandName),
    );
    if (fault) return failed(fault);
    brands.push({ id: newId(), brandName, brandEncoded });
    return success({ msg: "新增成功" });
  }),

  "retail brand/edit": ofCatalogue(({ brands }, { brandId, brandName }) => {
    const brand = brands.find(({ id }) => id === Number(brandId));
    // The brand's own name is left out, so it can be saved unchanged. With an unknown id nothing
    // is left out, and a name fault is reported before the missing brand.
    const fault = nameFault(
      brandName,
      brands.filter((one) => one !== brand).map((one) => one.brandName),
    );
    if (!brand || fault) return failed(fault ?? "品牌不存在");
    brand.brandName = brandName;
    return success({ msg: "修改成功" });
  }),

  "retail brand/update": ofCatalogue(({ brands }, { brandId, status }) => {
    const at = brands.findIndex(({ id }) => id === Number(brandId));
    if (at < 0) return failed("品牌不存在");
    // Only status "2" has an effect here, and it removes the brand. Other values are answered with
    // success and leave the list as it is.
    if (status === "2") brands.splice(at, 1);
    return success();
  }),

  "retail retail/unit/list": ofCatalogue(({ units }) => success({ result: units })),

  "retail retail/unit/save": ofCatalogue(({ units }, { unitId, unitName }) => {
    // One request serves both cases: a unitId that is found renames that unit, otherwise a new one
    // is added.
    const unit = unitId && units.find((one) => one.unitId === Number(unitId));
    const fault = nameFault(
      unitName,
      units.filter((one) => one !== unit).map((one) => one.unitName),
    );
    if (fault) return failed(fault);
    if (unit) unit.unitName = unitName;
    else units.push({ unitId: newId(), unitName });
    return success({ msg: unit ? "修改成功" : "新增成功" });
  }),

  "retail retail/unit/del": ofCatalogue(({ units }, params) => {
    const at = units.findIndex(({ unitId }) => unitId === Number(params.unitId));
    if (at < 0) return failed("单位不存在");
    // Goods keep the id of the deleted unit, and unitName then gives null for it.
    units.splice(at, 1);
    return success({ msg: "删除成功" });
  }),
} satisfies Answers;
