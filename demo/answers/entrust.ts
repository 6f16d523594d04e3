import { formatDate } from "#/utils/date_util";
import { cents, fromCents, sumOf } from "#/utils/money";
import { type Answers, failed, type Question, success } from "../answer";
import { ACCOUNTS, STORES, storeOf, storesOf } from "../data/accounts";
import {
  barcodeOf,
  endPeriod,
  isBound,
  knownPeriods,
  MAKE_UP,
  newId,
  PAID,
  type Period,
  PLATE_IDS,
  periodsOf,
  plateAddress,
  RECEIPT,
  type Receipt,
  runningPeriod,
  shopOf,
  startPeriod,
  type Visit,
  visitsIn,
} from "../data/entrust";
import { type Order, timeOf } from "../data/order_record";
import { refund } from "../data/refund";
import { PAY_METHODS, sum } from "../data/trade";
import { groupsOf } from "../report_answer";

type Params = Question["params"];

const UNKNOWN = "门店不存在";
const CHANNELS = ["WXPAY", "ALIPAY", "MPAY"];

/** For the store that a request names. */
const ofStore = (answer: (merchantCode: string, params: Params) => unknown) => (question: Question) => {
  const merchantCode = storeOf(question.account, question.params.merchantCode);
  return merchantCode ? answer(merchantCode, question.params) : failed(UNKNOWN);
};
/** The same, but a head office that names itself means all its stores. */
const ofStores = (answer: (merchantCodes: string[], params: Params) => unknown) => (question: Question) => {
  const stores = storesOf(question.account, question.params.merchantCode);
  return stores ? answer(stores, question.params) : failed(UNKNOWN);
};
const ofPeriod = (answer: (period: Period, params: Params) => unknown) =>
  ofStores((stores, params) => {
    const period = knownPeriods(stores).find(({ id }) => id === Number(params.distributeId));
    return period ? answer(period, params) : failed("托管记录不存在");
  });
const ofReceipt = (answer: (receipt: Receipt, params: Params) => unknown) =>
  ofStores((stores, params) => {
    const receipts = knownPeriods(stores).flatMap(({ visits }) => visits.flatMap(({ receipts }) => receipts));
    const receipt = receipts.find(({ id }) => id === params.id);
    return receipt ? answer(receipt, params) : failed("调款单不存在");
  });

function pageOf<T>(all: T[], { currentPage, pageSize }: Params, rowOf: (item: T) => unknown) {
  const end = Number(currentPage) * Number(pageSize);
  return success({ result: all.slice(end - Number(pageSize), end).map(rowOf), totalCount: all.length });
}

const storeBy = (code: string) => Object.values(STORES).find(({ merchantCode }) => merchantCode === code);
const paidIn = (visits: Visit[]) =>
  visits.flatMap(({ purchases }) => purchases.filter(({ status }) => status === PAID).map(({ order }) => order));
const piecesOf = (order: Order) => sum(order.order_goods, (line) => Math.ceil(line.goods_cnt));
const totalOf = (orders: Order[]) => sumOf(orders, (order) => order.order_amt);

const periodRow = ({ id, merchantCode, startTime, endTime, visits }: Period) => ({
  id,
  merchantCode,
  startTime,
  ...(endTime && { endTime }),
  status: endTime ? 0 : 1,
  turnover: totalOf(paidIn(visits)),
});

function figuresOf({ visits }: Period) {
  const paid = paidIn(visits);
  const kept = ({ order_merchant: money }: Order) => cents(money.receipt_amt) - cents(money.refund_amt);
  const fee = sum(paid, (order) => Math.round(kept(order) * PAY_METHODS[order.pay_type!]!.fee));
  const buyers = new Set(visits.filter((visit) => paidIn([visit]).length).map(({ customer }) => customer)).size;
  const madeUp = visits.flatMap(({ receipts }) => receipts).filter((one) => one.receiptStatus === RECEIPT.madeUp);
  return {
    payAmount: totalOf(paid),
    payOrderNum: paid.length,
    customerPrice: (buyers ? totalOf(paid) / buyers : 0).toFixed(2),
    payPeopleNum: buyers,
    paymentNum: sum(paid, piecesOf),
    orderNum: sum(visits, ({ purchases }) => purchases.length),
    refundAmount: sumOf(paid, (order) => order.order_merchant.refund_amt),
    refundOrderNum: paid.filter((order) => order.order_merchant.refund_amt > 0).length,
    turnover: totalOf(paid),
    handlingFee: fromCents(fee),
    settlementAmount: fromCents(sum(paid, kept) - fee),
    makeUpOrderNum: madeUp.length,
    makeUpAmount: sumOf(madeUp, ({ amount }) => amount),
  };
}

function ranking(merchantCode: string, visits: Visit[], params: Params) {
  const key = ({ quantity: "sumQuantity", price: "sumPrice" } as const)[params.orderBy as "price"];
  if (!key) return failed("排序方式错误");
  const lines = paidIn(visits).flatMap((order) => order.order_goods);
  const rows = groupsOf(lines, (line) => line.goods_name).map(([goodsName, sold]) => ({
    goodsId: String(sold[0]!.goods_id),
    goodsName,
    barcode: barcodeOf(merchantCode, sold[0]!),
    sumQuantity: sum(sold, (line) => Math.ceil(line.goods_cnt)),
    sumPrice: sumOf(sold, (line) => line.goods_total_amt),
  }));
  rows.sort((a, b) => b[key] - a[key]);
  return pageOf(rows, params, (row) => row);
}

function visitRow(visit: Visit) {
  const { id, merchantCode, inTime, outTime, customer, isCheck, receipts } = visit;
  const paid = paidIn([visit]);
  return {
    id,
    merchantCode,
    merchantName: storeBy(merchantCode)?.merchantName,
    inTime,
    ...(outTime && { outTime }),
    ...customer,
    tradeNumber: paid.length,
    commodityNumber: sum(paid, piecesOf),
    tradeTotalAmt: totalOf(paid),
    isCheck,
    reason: receipts[0]?.reason ?? null,
    idList: receipts.map((receipt) => receipt.id).join(),
  };
}

const orderRow = ({ order, status }: Visit["purchases"][number]) => ({
  merchantCode: order.merchant_code,
  outTradeNo: order.order_no,
  status,
  channel: status === PAID ? CHANNELS[order.pay_type!] : null,
  totalAmount: order.order_amt,
  discountAmount: order.order_discount.discount_amt,
  createTime: timeOf(order),
  payTime: order.pay_time,
  goodsDetail: JSON.stringify(
    order.order_goods.map((line) => ({
      goodsId: String(line.goods_id),
      goodsName: line.goods_name,
      quantity: line.goods_cnt,
      price: (line.goods_total_amt / line.goods_cnt).toFixed(2),
      barcode: barcodeOf(order.merchant_code, line),
    })),
  ),
});

function operationsOf({ id, inTime, outTime, employeeName, receipts }: Visit) {
  const done = [
    ["顾客扫码，远程开门", inTime],
    ...receipts.map(({ reason, makerTime }) => [`${employeeName}创建调款单：${reason}`, makerTime]),
    ...(outTime ? [["顾客离店，门已关闭", outTime]] : []),
  ];
  return done.map(([operationContent, createTime], i) => ({
    id: i + 1,
    inOutRecordId: id,
    operationContent,
    createTime,
  }));
}

function receiptRow({ id, type, amount, receiptStatus, reason, makerTime, visit }: Receipt) {
  const no = `${makerTime.slice(0, 10).replaceAll("-", "")}${id}`;
  const { memberId, memberName, mobile } = visit.customer;
  const numbers = type === MAKE_UP ? { makeUpNo: `BK${no}` } : { refundNo: `TK${no}` };
  const maker = { makerName: visit.employeeName, makerTime };
  const place = { shopId: visit.merchantCode, inOutId: visit.id };
  return { id, type, amount, receiptStatus, reason, memberId, memberName, mobile, ...place, ...maker, ...numbers };
}

const pictureOf = (orId: number | undefined) =>
  orId ? `/backend/panel/qr?text=${encodeURIComponent(plateAddress(orId))}` : null;

/** By bindType, and for a door by doorId. */
const PLACES = { "1 1": "front", "1 2": "back", "2 ": "cashier", "3 ": "leave" } as const;

export default {
  "platform zq/shop/shopDetails": ofStore((merchantCode) => {
    const { autoDistribute, plates } = shopOf(merchantCode);
    const store = storeBy(merchantCode);
    return success({
      result: {
        merchantName: store?.merchantName ?? null,
        status: runningPeriod(merchantCode) ? 1 : 0,
        autoDistribute,
        doorLock: 1,
        address: store?.address ?? null,
        addressDetail: null,
        tableQrCode: null,
        doorQrCode: null,
        bindOrId: plates.front ?? null,
        bindOrImgUrl: pictureOf(plates.front),
        queen: pictureOf(plates.back),
        queenId: plates.back ?? null,
        bindOrTableId: plates.cashier ?? null,
        bindTableOrImgUrl: pictureOf(plates.cashier),
        bindLeaveShopOrId: plates.leave ?? null,
        bindLeaveShopUrl: pictureOf(plates.leave),
      },
    });
  }),

  "platform zq/distribute/distribute": ofStore((merchantCode, { flag }) => {
    if (!storeBy(merchantCode)) return failed("总部不能托管");
    if (flag !== "0" && flag !== "1") return failed("参数错误");
    const running = runningPeriod(merchantCode);
    if (!!running === (flag === "1")) return failed(running ? "门店已在托管中" : "门店未在托管中");
    if (running) endPeriod(running);
    else startPeriod(merchantCode);
    return success();
  }),

  "platform zq/shop/updateShop": ofStore((merchantCode, { autoDistribute }) => {
    if (!storeBy(merchantCode)) return failed("总部不能托管");
    if (autoDistribute !== "0" && autoDistribute !== "1") return failed("参数错误");
    shopOf(merchantCode).autoDistribute = Number(autoDistribute);
    return success();
  }),

  "platform zq/distribute/selectAutoDistributeList": {
    signedWith: "none",
    answer: ({ params: { merchantCode, superMerchantCode } }) => {
      const isKnown = ACCOUNTS.some((one) => one.appId === superMerchantCode && storeOf(one, merchantCode));
      if (!merchantCode || !isKnown) return failed(UNKNOWN);
      const result = shopOf(merchantCode).slots.map((slot) => ({ ...slot, merchantCode, superMerchantCode, type: 1 }));
      return success({ result });
    },
  },

  "platform zq/distribute/autoSetting": ({ account, params }) => {
    const rows = params as { merchantCode: string; startTime: string; endTime: string }[];
    if (!Array.isArray(rows) || rows.length === 0) return failed("时间段不能为空");
    const { merchantCode } = rows[0]!;
    if (!merchantCode || !storeOf(account, merchantCode)) return failed(UNKNOWN);
    const slots = rows.map(({ startTime, endTime }) => ({ id: newId(), startTime, endTime }));
    const times = [...slots]
      .sort((a, b) => (a.startTime < b.startTime ? -1 : 1))
      .flatMap((one) => [one.startTime, one.endTime]);
    if (!times.every((time) => /^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/.test(time))) return failed("时间格式错误");
    if (times.some((time, i) => i > 0 && time <= times[i - 1]!)) return failed("时间段不能重叠");
    shopOf(merchantCode).slots = slots;
    return success();
  },

  "platform zq/distribute/selectDistributeByExample": ofStores((stores, params) =>
    pageOf(periodsOf(stores), params, periodRow),
  ),

  "platform zq/distribute/selectDistributeById": ofStore((merchantCode, { id }) => {
    const period = id ? knownPeriods([merchantCode]).find((one) => one.id === Number(id)) : runningPeriod(merchantCode);
    return success({ result: period ? periodRow(period) : null });
  }),

  "platform zq/managedMarketing/getDataByDistribute": ofPeriod((period) => success({ result: figuresOf(period) })),

  "platform zq/managedMarketing/popularProduct": ofStore((merchantCode, params) =>
    ranking(merchantCode, visitsIn([merchantCode], params.startTime, params.endTime), params),
  ),

  "platform zq/managedMarketing/popularProductForDistribution": ofPeriod(({ merchantCode, visits }, params) =>
    ranking(merchantCode, visits, params),
  ),

  "platform zq/inOutRecord/list": ofStores((stores, params) => {
    const visits = visitsIn(stores, params.startTime, params.endTime).filter(
      ({ isCheck }) => params.isCheck === undefined || isCheck === Number(params.isCheck),
    );
    return pageOf(visits, params, (visit) => ({ ...visitRow(visit), employeeName: visit.employeeName }));
  }),

  "platform zq/inOutRecord/getInOutRecordDetails": ofStores((stores, params) => {
    const visits = knownPeriods(stores).flatMap(({ visits }) => visits);
    const visit = visits.find(({ id }) => id === Number(params.id));
    if (!visit) return failed("出入记录不存在");
    const orderDetails = visit.purchases.map((purchase) => ({
      ...orderRow(purchase),
      receiptAmount: purchase.order.order_merchant.receipt_amt,
      refundAmount: purchase.order.order_merchant.refund_amt,
    }));
    const inOutRecord = { ...visitRow(visit), customerName: visit.employeeName };
    return success({ result: { inOutRecord, orderDetails, operationRecords: operationsOf(visit) } });
  }),

  "platform zq/order/selectOrder": ofStores((stores, params) => {
    const visits = visitsIn(stores, params.startTime, params.endTime);
    const orders = visits.flatMap((visit) => visit.purchases.map((purchase) => ({ visit, purchase })));
    return pageOf(orders, params, ({ visit, purchase }) => ({
      ...orderRow(purchase),
      inOutRecordId: visit.id,
      merchandiseNum: piecesOf(purchase.order),
      // The buyer of an order that expired is not known.
      ...(purchase.status !== 2 && { memberVo: visit.customer }),
    }));
  }),

  "platform zq/transferReceipt/getTransferReceiptList": ({ account, params }) => {
    const stores = storesOf(account, params.shopId);
    if (!stores) return failed(UNKNOWN);
    const receipts = visitsIn(stores, params.startTime, params.endTime)
      .flatMap((visit) => visit.receipts)
      .filter(({ receiptStatus }) => receiptStatus === (params.receiptStatus ?? receiptStatus));
    return pageOf(receipts, params, receiptRow);
  },

  "platform zq/transferReceipt/transferReceiptDetail": ofReceipt((receipt) => {
    const { id, amount, line, visit, operations } = receipt;
    const goods = {
      goodsId: line.goods_id,
      goodsName: line.goods_name,
      goodsCount: 1,
      goodsPrice: amount,
      goodsTotalPrice: amount,
      barCode: barcodeOf(visit.merchantCode, line),
    };
    return success({
      result: {
        ...receiptRow(receipt),
        oldMember: Number(visit.customer.consumTimes > 1),
        goodsInfo: JSON.stringify([goods]),
        transferReceiptRecords: operations.map((one, i) => ({ id: i + 1, transferReceiptId: id, ...one })),
      },
    });
  }),

  "platform zq/transferReceipt/operateTransferReceipt": ofReceipt((receipt, { receiptStatus, operatorName }) => {
    if (receipt.receiptStatus !== RECEIPT.toReview) return failed("该调款单已处理");
    const approved = receipt.type === MAKE_UP ? RECEIPT.toMakeUp : RECEIPT.refunded;
    if (receiptStatus !== approved && receiptStatus !== RECEIPT.cancelled) return failed("状态错误");
    const refusal = receiptStatus === RECEIPT.refunded && refund(receipt.order, [], receipt.amount);
    if (refusal) return failed(refusal);
    receipt.receiptStatus = receiptStatus;
    const createTime = formatDate(new Date());
    receipt.operations.push({
      customerName: operatorName,
      customerTypeName: "商家",
      operateType: receiptStatus,
      createTime,
    });
    return success();
  }),

  /** It has no sign: the key itself stands in the nested object. */
  "platform zq/qrcode/bind": {
    signedWith: "none",
    answer: ({ params: { doorId = "", zqProduceQRCode: code } }) => {
      const account = ACCOUNTS.find(({ key, appId }) => key === code?.key && appId === code.appId);
      if (!account) return failed("签名错误");
      const merchantCode = storeOf(account, code.merchantCode);
      if (!merchantCode) return failed(UNKNOWN);
      const place = PLACES[`${code.bindType} ${doorId}` as keyof typeof PLACES];
      const orId = Number(code.orId);
      if (!place) return failed("参数错误");
      if (isBound(orId)) return failed("该二维码已被绑定");
      if (!PLATE_IDS.includes(orId) && !/^7\d{4}$/.test(code.orId)) return failed("二维码不存在");
      const { plates } = shopOf(merchantCode);
      if (plates[place]) return failed("请先解绑原二维码");
      plates[place] = orId;
      return success({ msg: "绑定成功" });
    },
  },

  "platform zq/qrcode/Unbind": ofStore((merchantCode, { orId, bindType }) => {
    const { plates } = shopOf(merchantCode);
    const [, place] =
      Object.entries(PLACES).find(([key, one]) => key.startsWith(`${bindType} `) && orId && plates[one] === orId) ?? [];
    if (!place) return failed("该二维码未绑定");
    delete plates[place];
    return success({ msg: "解绑成功" });
  }),
} satisfies Answers;
