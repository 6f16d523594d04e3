import { type Answers, failed, success } from "../answer";
import { storeOf } from "../data/accounts";
import { goodsOf, newId } from "../data/goods";
import { goodsByBarcode, timeText } from "../data/stock";
import { BINDINGS, type Bill, billsOf } from "../data/weshop";
import { type Params, retailPageOf } from "../stock_answer";

const UNKNOWN_BINDING = "配置不存在";
const UNKNOWN_BILL = "单据不存在";

const listed = (result: unknown[]) => ({ success: true, msg: "成功", result, totalCount: result.length });
const billOf = ({ merchantCode, billno }: Params) => billsOf(merchantCode).find((bill) => bill.billno === billno);

/** The marking of each store's bill "…0003" is refused at the first try. */
const tried = new Set<Bill>();
const isBusy = (bill: Bill) => bill.billno.endsWith("3") && !tried.has(bill) && !!tried.add(bill);

function addGoods(store: string, { barcode, pluname, price }: Params) {
  const goods = goodsOf(store);
  const goodsId = newId();
  const prices = { goodsCostPrice: Number(price), goodsPrice: Math.ceil(price * 1.4), memberPrice: null };
  const names = { goodsId, goodsCode: String(goodsId), goodsBarcode: barcode, goodsName: pluname };
  goods.push({
    ...goods[0]!,
    ...names,
    ...prices,
    categoryId: 0,
    stock: 0,
    packages: [],
    createTime: timeText(),
    more: {},
  });
}

export default {
  "platform zq/orderBill/getStoOrderConfig": ({ params }) => {
    const own = BINDINGS.filter(({ merchantCode }) => merchantCode === params.merchantCode);
    return listed(retailPageOf(own, params).items.map((one) => ({ ...one, status: 1, token: "secret-token" })));
  },

  "platform zq/orderBill/inStoOrderConfig": ({ account, params }) => {
    const { appId, appKey, merchantCode, superMerchantCode, merchantName, orgcode } = params;
    if (!storeOf(account, merchantCode)) return failed("门店不存在");
    if (BINDINGS.some((one) => one.orgcode === orgcode)) return failed("该铺易达编码已被绑定");
    BINDINGS.push({ id: newId(), appId, appKey, merchantCode, superMerchantCode, merchantName, orgcode });
    return success();
  },

  "platform zq/orderBill/updStoOrderConfig": ({ params: { id, appId, appKey } }) => {
    const binding = BINDINGS.find((one) => one.id === id);
    if (!binding) return failed(UNKNOWN_BINDING);
    Object.assign(binding, { appId, appKey });
    return success();
  },

  "platform zq/orderBill/delStoOrderConfig": ({ params }) => {
    const at = BINDINGS.findIndex((one) => one.id === params.id);
    if (at < 0) return failed(UNKNOWN_BINDING);
    BINDINGS.splice(at, 1);
    return success();
  },

  "platform zq/orderBill/getStoOrderList": ({
    params: { merchantCode, goodsStatus, inoutStatus, startTime = "", endTime = "9" },
  }) =>
    listed(
      billsOf(merchantCode)
        .filter((bill) => bill.stoDate >= startTime && bill.stoDate <= endTime)
        .filter((bill) => (inoutStatus ? bill.inoutStatus : !goodsStatus || (bill.goodsStatus && !bill.inoutStatus))),
    ),

  "platform zq/orderBill/goodsTb": ({ params }) => {
    const bill = billOf(params);
    if (!bill) return failed(UNKNOWN_BILL);
    Object.assign(bill, { goodsStatus: 1, goods: params.goods ?? [] });
    for (const line of bill.goods)
      if (!goodsByBarcode(bill.merchantCode, line.barcode)) addGoods(bill.merchantCode, line);
    return success();
  },

  "platform zq/orderBill/inOutTb": ({ params }) => {
    const bill = billOf(params);
    if (!bill) return failed(UNKNOWN_BILL);
    if (bill.inoutStatus === 1) return failed("该单据已同步入库");
    if (isBusy(bill)) return failed("铺易达繁忙，请稍后重试");
    bill.inoutStatus = 1;
    return success();
  },
} satisfies Answers;
