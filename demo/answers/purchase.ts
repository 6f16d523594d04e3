/*
 * Answers the shop's purchasing requests: it lists, shows, saves and deletes purchase orders, and
 * offers the goods that can be ordered. Orders live in the shared purchaseOrders store, where
 * lines are kept in pieces. saveOrder converts the purchase units of a request with inPieces, and
 * detailOf turns them back with inUnits. offerOf joins goods, stock and recent sales for one
 * barcode, and serves both the order detail and the lookup by barcode. A refused save travels as a
 * plain string until replyTo makes an answer of it.
 */
import { type Answers, failed, success } from "../answer";
import { catalogueOf, goodsOf } from "../data/goods";
import { inPieces, inUnits, merchantTypeOf, purchaseUnitOf } from "../data/purchase";
import { goodsByBarcode, movementsOf, roundStock, SOURCE, timeAgo, timeText } from "../data/stock";
import { purchaseOrders } from "../data/stock_kinds";
import { amountOf, countOf, goodsFacts, nameOf, type Paper } from "../data/stock_papers";
import { supplierOf, suppliersOf } from "../data/suppliers";
import { type Params, partiesOf, replyTo, retailPageOf, unsigned } from "../stock_answer";
import { inCategory, sent } from "./goods";

const [AUDITED, DELETED] = [2, 3];
/**
 * The index is the state that an order is saved in, so this list also decides which states
 * saveOrder accepts. State 3 has no entry, which leaves deletion to its own route.
 */
const DONE = ["保存成功", "提交成功", "审核成功"];

/**
 * Whoever can deliver: the stores of the app's catalogue, then its suppliers. Without a catalogue
 * the suppliers alone remain.
 */
const institutionsOf = (appId: string) => [
  ...(catalogueOf(appId)?.stores.keys() ?? []),
  ...suppliersOf(appId).map(({ supplierCode }) => supplierCode),
];

/** The two sides of an order. */
type Sides = Pick<Paper, "appId" | "store" | "other">;

/** The buyer's sales of the last weeks, from the ledger. */
function salesOf(store: string, barcode: string, pieces: number) {
  // The barcode must be known in this store. offerOf asks for sales only after it has found a
  // purchase unit.
  const sales = movementsOf(store, goodsByBarcode(store, barcode)!).filter(({ source }) => source === SOURCE.sale);
  const dayOf = (daysAgo: number) => timeAgo(daysAgo, 0).slice(0, 10);
  /** From so many days ago to so many, both included. */
  const sold = (first: number, last = 0) => {
    // Times are compared as text. The ending " 24" sorts after every hour of the last day, so a
    // sale at 23:59 still counts.
    const [from, to] = [dayOf(first), `${dayOf(last)} 24`];
    const within = sales.filter(({ createTime }) => createTime >= from && createTime <= to);
    // A sale lowers the stock, so its change is negative and subtracting it adds to the sum. A
    // change of -6 with 12 pieces to the pack counts as 0.5.
    return within.reduce((sum, { change }) => sum - change, 0) / pieces;
  };
  // One decimal at most: the detour through Number turns "2.0" into "2".
  const text = (count: number) => String(Number(count.toFixed(1)));
  const now = new Date();
  // Days since Monday. getDay starts at Sunday with 0, so Sunday gives 6 and Wednesday gives 2.
  const monday = (now.getDay() + 6) % 7;
  const first = now.getDate() - 1;
  // Day 0 of this month is the last day of the month before, so its date is the length of that
  // month.
  const lastMonthDays = new Date(now.getFullYear(), now.getMonth(), 0).getDate();
  // sold(14) covers 15 days because today counts too, hence the division by 15. On a Wednesday
  // last week runs from 9 to 3 days ago. On 10 March after a February of 28 days, last month runs
  // from 37 to 10 days ago, which is 1 to 28 February.
  return {
    averageSale: text(sold(14) / 15),
    fifteenSum: text(sold(14)),
    thisWeekSale: text(sold(monday)),
    lastWeekSale: text(sold(monday + 7, monday + 1)),
    thisMonthSale: text(sold(first)),
    lastMonthSale: text(sold(first + lastMonthDays, first + 1)),
  };
}

/** Goods with the stock of both sides and the unit of their barcode; none for an unknown barcode. */
function offerOf({ appId, store, other }: Sides, barcode: string) {
  const unit = purchaseUnitOf(store, barcode);
  if (!unit) return undefined;
  // The unit of the goods themselves is dropped, since the pack entry below brings the unit that
  // belongs to this barcode.
  const { goodsUnitId: _, goodsUnitName: __, ...facts } = goodsFacts({ appId, store }, barcode);
  const supplied = goodsByBarcode(other ?? "", barcode);
  // Drafts, submitted orders and deleted ones are passed over. The first matching line in the
  // order of the search gives the recent purchase count.
  const lastOrdered = purchaseOrders
    .search({ appId, store })
    .flatMap(({ state, lines }) => (state < AUDITED || state === DELETED ? [] : lines))
    .find(({ goodsBarcode }) => goodsBarcode === barcode);
  // Both stocks are converted from pieces to packs: 24 pieces at 12 to the pack are 2. `askStock`
  // is the buyer's, as text; `stock` is the other side's, or null if that side does not have the
  // goods. Without a specification, factors of 6 and 4 give "1×24".
  return {
    ...facts,
    goodsName: unit.packageName ?? facts.goodsName,
    goodsSpec: goodsByBarcode(store, barcode)?.more.goodsSpecInfo ?? `1×${unit.packageFactor * unit.purchaseFactor}`,
    askStock: String(roundStock(facts.stock / unit.packageFactor)),
    stock: supplied ? roundStock(supplied.stock / unit.packageFactor) : null,
    packageResponseList: [
      {
        ...unit,
        ...salesOf(store, barcode, unit.packageFactor),
        goodsUnitName: catalogueOf(appId)?.units.find(({ unitId }) => unitId === unit.goodsUnitId)?.unitName ?? null,
        originWholesalePrice: unit.wholesalePrice,
        recentPurchaseCnt: lastOrdered ? inUnits(store, lastOrdered).count : 0,
      },
    ],
  };
}

/**
 * `status` passes the state on as it is, while `auditStatus` stops at 3, so a state of 5 shows as
 * 5 and 3.
 */
const headOf = (paper: Paper) => ({
  ...partiesOf(paper),
  recordNo: paper.no,
  operatorId: paper.operatorId,
  operatorName: paper.operatorName,
  goodsCntTotal: countOf(paper),
  status: paper.state,
  auditStatus: Math.min(paper.state, DELETED),
  createTime: paper.createTime,
  validityDate: paper.more.validityDate ?? null,
  remark: paper.remark,
});

function detailOf(paper: Paper) {
  // States above DELETED also count as audited, as they do in offerOf, so a comparison with
  // AUDITED alone would not do.
  const isAudited = paper.state >= AUDITED && paper.state !== DELETED;
  return {
    ...headOf(paper),
    supplierType: merchantTypeOf(paper.other),
    orderMoney: paper.more.deposit,
    auditOperatorName: isAudited ? paper.operatorName : null,
    auditTime: isAudited ? (paper.more.auditTime ?? paper.createTime) : null,
    detailResponseList: paper.lines.map((line) => {
      const { count, price, amount, goodsPackageId, packageFactor, deliveryNumber } = inUnits(paper.store, line);
      const offer = offerOf(paper, line.goodsBarcode);
      // The order of the spreads matters: what the line recorded must overwrite what the goods say
      // today. Goods without a purchase unit fall back to their plain facts and get no pack list.
      // In the pack list the ordered price replaces `wholesalePrice`, while `originWholesalePrice`
      // keeps the current one.
      return {
        ...(offer ?? goodsFacts(paper, line.goodsBarcode)),
        goodsPackageId,
        packageFactor,
        deliveryNumber,
        purchaseCnt: count,
        purchaseAmt: String(amount),
        packageResponseList: offer?.packageResponseList.map((unit) => ({ ...unit, wholesalePrice: price })),
      };
    }),
  };
}

/** What is on sale, each pack as goods of its own. A supplier offers the head office's whole range. */
const offered = (ofSupplier: boolean) =>
  unsigned((params) => {
    const { appId, merchantCode, categoryId, goodsInfo = "" } = params;
    const catalogue = catalogueOf(appId);
    // The code must be of the kind that the route serves: a store is refused on the supplier
    // routes, and a supplier on the store routes.
    if (!catalogue || !institutionsOf(appId).includes(merchantCode) || ofSupplier !== !!supplierOf(merchantCode))
      return failed("配送机构不存在");
    const rows = inCategory(goodsOf(ofSupplier ? appId : merchantCode), catalogue, categoryId)
      .filter(({ goodsStatus }) => goodsStatus === 0)
      .flatMap((goods) => {
        // Goods with two packs become three rows. A pack's fields overwrite those of the single
        // piece, and the text search runs after this step, so it can match a pack by its own name.
        const single = sent(goods, catalogue);
        return [
          single,
          ...goods.packages.map(({ packageName, ...pack }) => ({ ...single, ...pack, goodsName: packageName })),
        ];
      })
      .filter(({ goodsBarcode, goodsName }) => goodsBarcode.includes(goodsInfo) || goodsName.includes(goodsInfo));
    return success({ result: retailPageOf(rows, params) });
  });

/**
 * A line as the client sends it, counted in purchase units and not yet in pieces.
 */
interface SentLine {
  goodsBarcode: string;
  purchaseCnt: number;
  purchasePrice: number | null;
}

/**
 * Creates an order, or changes the one with the given number, and returns the paper or the reason
 * for a refusal. The checks come first, so a refused request stores nothing.
 */
function saveOrder(params: Params) {
  const { appId, merchantCode, supplierCode: other, recordNo, operatorId, remark = null } = params;
  const state = Number(params.status);
  // An unreadable status becomes NaN, which has no entry in DONE either and is refused here.
  if (!DONE[state]) return "单据状态有误";
  if (!institutionsOf(appId).includes(other)) return "配送机构不存在";
  if (merchantCode === other) return "要货机构与配送机构不能相同";
  const lines = JSON.parse(params.procurementOrderJson ?? "[]").map((line: SentLine) =>
    inPieces(merchantCode, line.goodsBarcode, line.purchaseCnt, line.purchasePrice),
  );
  const paper = recordNo
    ? purchaseOrders.change(recordNo, { state, lines })
    : purchaseOrders.create({ appId, store: merchantCode, other, state, lines, operatorId });
  // The store may refuse too, and a string cannot take the fields that are set next.
  if (typeof paper === "string") return paper;
  paper.remark = remark;
  // `more` is replaced as a whole, so the audit time has to be written after this line or it would
  // be lost.
  paper.more = { deposit: Number(params.orderMoney ?? 0), validityDate: params.shopDate };
  if (state === AUDITED) paper.more.auditTime = timeText();
  return paper;
}

export default {
  "retail retail/procurement/getOrderList": unsigned((params) => {
    const { appId, merchantCode, recordNo: no, status: state, startTime, endTime } = params;
    // Searching without a store is allowed only with the flag "true"; the search then gets no
    // store to narrow it.
    if (!merchantCode && params.flag !== "true") return failed("请选择门店");
    const papers = purchaseOrders.search({ appId, store: merchantCode, no, state, startTime, endTime });
    const rows = papers.map((paper) => ({ ...headOf(paper), amount: amountOf(paper).toFixed(2) }));
    return success({ result: retailPageOf(rows, params) });
  }),
  "retail retail/procurement/getProcurementOrderByGoodsMessage": unsigned(({ appId, recordNo }) => {
    const paper = purchaseOrders.find(recordNo);
    // An order of another app gets the same answer as one that does not exist.
    return paper && paper.appId === appId ? success({ result: detailOf(paper) }) : failed("单据不存在");
  }),
  "retail retail/procurement/orderStorage": unsigned((params) =>
    replyTo(saveOrder(params), DONE[Number(params.status)] ?? "", ({ no, state }) => ({
      recordNo: no,
      status: state,
      auditStatus: state,
    })),
  ),
  "retail retail/procurement/orderDelete": unsigned(({ recordNo }) =>
    replyTo(purchaseOrders.change(recordNo, { state: DELETED }), "删除成功"),
  ),

  "retail retail/merchantInfo/pagList": unsigned((params) => {
    // The asking member is left out, in line with saveOrder, which refuses an order from a store
    // to itself.
    const rows = institutionsOf(params.appId)
      .filter((code) => code !== params.groupMemberCode)
      .map((merchantCode) => ({
        merchantCode,
        merchantName: nameOf(merchantCode),
        merchantType: merchantTypeOf(merchantCode),
        status: 0,
      }));
    return success({ result: { merchantInfoList: retailPageOf(rows, params).items } });
  }),

  "retail retail/goods/queryListAndPackage": offered(false),
  "retail retail/goods/queryListAndPackageByBarCode": offered(false),
  "retail retail/supplier/queryListSupplierGoodsAndPackage": offered(true),
  "retail retail/supplier/queryListSupplierGoodsAndPackageByBarCode": offered(true),
  "retail retail/procurement/goodsCodeByMessageList": unsigned(
    ({ appId, merchantCode, supplierCode, procurementOrderJson = "[]" }) => {
      const sides = { appId, store: merchantCode, other: supplierCode };
      // A barcode without an offer adds nothing, so the result can be shorter than the request and
      // must be matched by barcode, not by position.
      const result = JSON.parse(procurementOrderJson).flatMap(
        ({ goodsBarcode }: SentLine) => offerOf(sides, goodsBarcode) ?? [],
      );
      return success({ result });
    },
  ),
} satisfies Answers;
