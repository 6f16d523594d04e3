import { type Answers, failed, type Question, success } from "../answer";
import { storeOf } from "../data/accounts";
import { goodsOf, LIBRARY } from "../data/goods";
import { allCategories, type Mall, type MallGoods, mallOf, newMallId } from "../data/mall_goods";

type Params = Question["params"];

/** An answer about the mall of the store that the request names. */
const inMall =
  (answer: (mall: Mall, params: Params, merchantCode: string) => unknown) =>
  ({ account, params }: Question) => {
    const code = storeOf(account, params.merchantCode);
    return code ? answer(mallOf(code), params, code) : failed("门店不存在");
  };

const NO_GOODS = "商品不存在";
const NO_CATEGORY = "分类不存在";

const findGoods = ({ goods }: Mall, goodsId: string) => goods.find((one) => String(one.goodsId) === goodsId);
const findCategory = (mall: Mall, categoryId: string) =>
  allCategories(mall).find((one) => String(one.categoryId) === categoryId);

/** The goods of a category and of its sub-categories. */
function goodsIn(mall: Mall, categoryId: string) {
  const category = findCategory(mall, categoryId);
  const ids = [category, ...(category?.children ?? [])].map((one) => one?.categoryId);
  return mall.goods.filter((goods) => ids.includes(goods.categoryId));
}

const NUMBERS =
  `goodsScene goodsRequired buyMinNum buyLimitNum buyDayLimitNum expressStatus cityDeliveryStatus recommendStatus
  selfPickStatus categoryScene supportMemberPay supportWechatPay pointsExchangeCommodity goodsStockType goodsSpecType goodsPackFee
  goodsStock`.split(/\s+/);

/** A goods as the form says it: what is not sent is empty. */
function goodsFrom(params: Params, goodsId: number, merchantCode: string): MallGoods {
  const number = (name: string) => (name in params ? Number(params[name]) : null);
  const json = (name: string) => JSON.parse(params[name] ?? "null");
  return {
    ...Object.fromEntries(NUMBERS.map((name) => [name, number(name)])),
    goodsId,
    merchantCode,
    categoryId: Number(params.categoryId),
    goodsName: params.goodsName,
    goodsBarcode: params.goodsBarcode ?? "",
    goodsPrice: number("goodsPrice"),
    goodsStatus: number("goodsStatus"),
    goodsSpec: json("goodsSpec"),
    attributes: json("attributes"),
    goodsImgs: json("goodsImgs") ?? "",
  };
}

/** A head office may shelve the goods of all its stores. */
const shelve =
  (goodsStatus: number) =>
  ({ account, params }: Question) => {
    const malls = [account.merchant, ...account.stores].map(({ merchantCode }) => mallOf(merchantCode));
    const goods = malls.map((mall) => findGoods(mall, params.goodsIds)).find((one) => one);
    if (!params.operatorId) return failed("操作员不能为空");
    if (!goods) return failed(NO_GOODS);
    goods.goodsStatus = goodsStatus;
    return success();
  };

export default {
  "open goods/info": ({ params: { barcode } }) => {
    const sold = goodsOf("S101").find(({ goodsBarcode }) => goodsBarcode === barcode);
    // Of what other shops sell, the library knows the name alone.
    const known = LIBRARY[barcode] ?? (sold && { productName: sold.goodsName, productPrice: "" });
    return known
      ? success({ productId: barcode, ...known, brandName: "", photoUrl: "" })
      : failed("商品库中没有这个条码");
  },

  "mall api/goods/list": inMall((mall, { categoryId, page, pageSize }) => {
    const goods = categoryId === undefined ? mall.goods : goodsIn(mall, categoryId);
    return success({ result: goods.slice((page - 1) * pageSize, page * pageSize) });
  }),

  "mall api/goods/get": inMall((mall, { goodsId }) => {
    const goods = findGoods(mall, goodsId);
    return goods ? success({ result: [goods] }) : failed(NO_GOODS);
  }),

  "mall api/goods/createAndUpdate": inMall((mall, params, merchantCode) => {
    const stored = findGoods(mall, params.goodsId);
    if (params.goodsId && !stored) return failed(NO_GOODS);
    if (!params.goodsName?.trim()) return failed("商品名称不能为空");
    if (!findCategory(mall, params.categoryId)) return failed(NO_CATEGORY);
    const goods = goodsFrom(params, stored?.goodsId ?? newMallId(), merchantCode);
    mall.goods = stored ? mall.goods.map((one) => (one === stored ? goods : one)) : [goods, ...mall.goods];
    return success();
  }),

  "mall api/goods/del": inMall((mall, { goodsId }) => {
    const goods = findGoods(mall, goodsId);
    mall.goods = mall.goods.filter((one) => one !== goods);
    return goods ? success() : failed(NO_GOODS);
  }),
  "mall api/goods/batchOnShelf": shelve(0),
  "mall api/goods/batchOffShelf": shelve(1),

  "mall api/category/list": inMall(({ categories }) => success({ result: categories })),

  "mall api/category/createAndUpdateNew": inMall((mall, { categoryName, parentId }) => {
    const parent = mall.categories.find((one) => String(one.categoryId) === parentId);
    if (parentId && !parent) return failed(NO_CATEGORY);
    if (!categoryName?.trim()) return failed("分类名称不能为空");
    if (allCategories(mall).some((one) => one.categoryName === categoryName)) return failed("分类名称已存在");
    const category = { categoryId: newMallId(), categoryName };
    if (parent) parent.children = [...(parent.children ?? []), category];
    else mall.categories.push(category);
    return success({ result: [category] });
  }),

  "mall api/category/del": inMall((mall, { categoryId }) => {
    const category = findCategory(mall, categoryId);
    if (!category) return failed(NO_CATEGORY);
    if (goodsIn(mall, categoryId).length > 0) return failed("分类下还有商品，不能删除");
    mall.categories = mall.categories.filter((one) => one !== category);
    for (const group of mall.categories) group.children &&= group.children.filter((one) => one !== category);
    return success();
  }),

  "mall api/shopRule/get": inMall(({ rules }) => success({ result: rules })),

  /** What is not sent stays. */
  "mall api/shopRule/batchUpdate": inMall(({ rules }, params) => {
    if (params.ids !== rules.id) return failed("营业设置不存在");
    Object.assign(rules, Object.fromEntries(Object.entries(params).filter(([name]) => name in rules)));
    return success();
  }),

  "mall proxy/getWXACodeUnlimit": {
    signedWith: "none",
    answer: ({ params: { superMerchantCode, page, scene } }) =>
      superMerchantCode && scene ? success({ result: `${page}?${scene}` }) : failed("参数错误"),
  },
} satisfies Answers;
