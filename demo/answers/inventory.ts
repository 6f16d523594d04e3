/*
 * Answers the requests around counting stock: check tasks, stocktakings made for a task, fast ones
 * made without, and the list of a product's stock movements. Both kinds of paper share listOf,
 * detailOf and headOf, which take the collection to work on, while saving a stocktaking also needs
 * an open task. Papers are created and changed through their collection, which gives back a paper
 * or a text of refusal, and replyTo turns either into the reply. Which goods a task covers is
 * worked out from the catalogue at each request.
 */
import { readJson } from "#/utils/json";
import { type Answers, failed, success } from "../answer";
import { ACCOUNTS } from "../data/accounts";
import { catalogueOf, goodsOf } from "../data/goods";
import { goodsByBarcode, movementsOf, roundStock, timeText } from "../data/stock";
import { fastStocktakings, stocktakings } from "../data/stock_kinds";
import { countOf, goodsFacts, type Line, nameOf, type Paper, type Papers, seedPapers } from "../data/stock_papers";
import { type Params, replyTo, retailPageOf, unsigned } from "../stock_answer";
import { inCategory, ofStore, sent } from "./goods";

// --- check tasks ------------------------------------------------------------------------------

/** Status 0 and 1 are open. A task with a category counts only that one. S003 is offered none: its task only serves the papers that it has begun. */
const TASKS = [
  { store: "S101", checkName: "上季度全场盘点", status: 2 },
  { store: "S101", checkName: "月末全场盘点", status: 1 },
  { store: "S001", checkName: "月末全场盘点", status: 1 },
  { store: "S001", checkName: "酒水专项盘点", status: 0, category: "酒水" },
  { store: "S002", checkName: "月末全场盘点", status: 0 },
  { store: "S003", checkName: "开业盘点", status: 1, isTaken: true },
].map((task, i) => ({ ...task, checkNo: `RW${timeText().slice(0, 7).replace("-", "")}00${i + 1}` }));

/**
 * A task is found only together with its own store and while its status is below 2, so a finished
 * one looks the same as an unknown one.
 */
const openTask = ({ merchantCode, checkNo }: Params) =>
  TASKS.find((task) => task.store === merchantCode && task.checkNo === checkNo && task.status < 2);

function goodsOfTask(params: Params) {
  const task = openTask(params);
  const catalogue = catalogueOf(params.appId);
  if (!task || !catalogue) return null;
  // A task without a category matches none here, and inCategory then gives the whole store. The id
  // is passed on as text, so that even 0 would count as a given id.
  const category = catalogue.categories.find(({ categoryName }) => categoryName === task.category);
  return inCategory(goodsOf(task.store), catalogue, category && String(category.categoryId));
}

const NO_TASK = "盘点任务不存在或已结束";

// --- stocktakings -----------------------------------------------------------------------------

const linesOf = ({ inventoryRecordGoodsData = "[]" }: Params): Line[] =>
  (readJson(inventoryRecordGoodsData) as Params[]).map((line) => ({
    goodsBarcode: line.goodsBarcode,
    count: line.inventoryStock,
    price: line.goodsCostPrice ?? 0,
    more: { stock: line.stock ?? 0 },
  }));

function headOf(papers: Papers, paper: Paper) {
  const isPhysical = papers === stocktakings;
  // A stocktaking made for a task counts as audited from state 1 on, a fast one only at state 2.
  // In other states the auditor and audit time are sent as null.
  const isAudited = paper.state === 2 || (isPhysical && paper.state === 1);
  // The first papers were counted against their store's first open task.
  const firstTask = TASKS.find(({ store, status }) => store === paper.store && status < 2)?.checkNo;
  return {
    id: paper.id,
    superMerchantCode: paper.appId,
    merchantCode: paper.store,
    merchantName: nameOf(paper.store),
    checkNo: isPhysical ? (paper.more.checkNo ?? firstTask) : null,
    recordNo: paper.no,
    checkArea: paper.more.checkArea ?? null,
    checkNum: countOf(paper),
    status: paper.state,
    operatorId: paper.operatorId,
    operatorName: paper.operatorName,
    createTime: paper.createTime,
    checkTime: paper.createTime,
    remark: paper.remark,
    auditOperatorName: isAudited ? (paper.more.auditor ?? paper.operatorName) : null,
    auditTime: isAudited ? paper.updateTime : null,
  };
}

function sentLine(paper: Paper, { goodsBarcode, count, price, more }: Line) {
  // The difference is counted minus recorded stock: 8 counted against 10 gives -2 and profitType
  // 1. A surplus gives 0, and no difference gives 2.
  const profitStock = roundStock(count - more?.stock);
  return {
    ...goodsFacts(paper, goodsBarcode),
    goodsCostPrice: price,
    stock: more?.stock,
    inventoryStock: count,
    profitStock,
    profitType: profitStock > 0 ? 0 : profitStock < 0 ? 1 : 2,
    status: "0",
  };
}

const listOf = (papers: Papers) =>
  unsigned((params) => {
    const { appId, merchantCode: store, status: state, startTime, endTime, checkGoodsData = "" } = params;
    // Keeps a paper if at least one line matches by barcode or by goods name; both are tested as
    // parts of the text.
    const hasGoods = (paper: Paper) =>
      paper.lines.some(({ goodsBarcode }) =>
        [goodsBarcode, goodsFacts(paper, goodsBarcode).goodsName].some((text) => text.includes(checkGoodsData)),
      );
    const rows = papers.search({ appId, store, state, startTime, endTime }).filter(hasGoods);
    return success({
      result: retailPageOf(
        rows.map((paper) => headOf(papers, paper)),
        params,
      ),
    });
  });

const detailOf = (papers: Papers) =>
  unsigned(({ recordNo }) =>
    replyTo(papers.find(recordNo) ?? "盘点单不存在", "成功", (paper) => ({
      ...headOf(papers, paper),
      shopGoodsInventoryDetailsResponseList: paper.lines.map((line) => sentLine(paper, line)),
    })),
  );

/**
 * The fields that both kinds of new paper share. State 0 is set here and not taken from the
 * request.
 */
const draftOf = (params: Params) => {
  const { appId, merchantCode: store, operatorId, remark } = params;
  return { appId, store, operatorId, remark, state: 0, lines: linesOf(params) };
};

export default {
  "retail retail/check/selectInventoryCheckList": unsigned((params) => {
    // Without a merchantCode the tasks of all the head office's stores are listed; an unknown
    // appId gives an empty list.
    const stores = params.merchantCode ? [params.merchantCode] : [...(catalogueOf(params.appId)?.stores.keys() ?? [])];
    const rows = TASKS.filter(({ store, isTaken }) => stores.includes(store) && !isTaken).map(
      ({ store, checkNo, checkName, status }) => ({
        merchantCode: store,
        checkNo,
        checkName,
        status,
      }),
    );
    return success({ result: retailPageOf(rows, params) });
  }),

  // The stock is left out: it is asked for with queryGoodsMessage.
  "retail retail/check/getGoodsMessageList": ofStore((_, params, catalogue) => {
    const goods = goodsOfTask(params);
    if (!goods) return failed(NO_TASK);
    // The category asked for narrows the task's goods further and cannot widen them.
    const rows = inCategory(goods, catalogue, params.goodsCategoryId).map((one) => ({
      ...sent(one, catalogue),
      stock: null,
    }));
    return success({ result: retailPageOf(rows, params) });
  }),

  "retail retail/check/queryGoodsMessage": unsigned(({ appId, objectByJson }) => {
    // Rows whose barcode the store does not have are dropped before goodsFacts is asked about
    // them. Each row names its own store.
    const rows = (readJson(objectByJson) as Params[]).filter((row) =>
      goodsByBarcode(row.merchantCode, row.goodsBarcode),
    );
    return success({ result: rows.map((row) => goodsFacts({ appId, store: row.merchantCode }, row.goodsBarcode)) });
  }),

  "retail retail/check/queryGoodsMessageByBarcode": unsigned((params) => {
    const { appId, merchantCode: store, goodsInfo } = params;
    const offered = goodsOfTask(params);
    if (!offered) return failed(NO_TASK);
    if (!goodsInfo) return failed("请输入商品条码");
    // An exact barcode is tried first, in the whole store, then a part of the name among the
    // task's goods only.
    const goods = goodsByBarcode(store, goodsInfo) ?? offered.find(({ goodsName }) => goodsName.includes(goodsInfo));
    if (!goods) return success();
    // A barcode can hit goods outside the task, which get their own message here. The test
    // compares objects, so both lookups must give the same stored object, not copies.
    if (!offered.includes(goods)) return failed("该商品不在盘点任务范围内");
    const more = { goodsSpecInfo: goods.more.goodsSpecInfo ?? null, packageResponseList: goods.packages };
    return success({ result: { ...goodsFacts({ appId, store }, goods.goodsBarcode), ...more } });
  }),

  "retail retail/inventoryRecord/selectInventoryRecordList": listOf(stocktakings),
  "retail retail/inventoryRecord/selectInventoryRecordDetails": detailOf(stocktakings),
  "retail retail/inventoryRecord/saveInventoryRecord": unsigned((params) => {
    // Kept with the paper because headOf reads the task number and the area from there.
    const more = { checkNo: params.checkNo, checkArea: params.checkArea };
    return replyTo(openTask(params) ? stocktakings.create({ ...draftOf(params), more }) : NO_TASK, "保存成功");
  }),
  "retail retail/inventoryRecord/updateInventoryRecord": unsigned((params) =>
    replyTo(stocktakings.change(params.recordNo, { lines: linesOf(params) }), "修改成功"),
  ),
  "retail retail/inventoryRecord/inventoryRecordDetailsDel": unsigned(({ recordNo }) =>
    replyTo(stocktakings.change(recordNo, { state: 3 }), "作废成功"),
  ),

  "retail retail/inventoryRecord/selectFastRecordList": listOf(fastStocktakings),
  "retail retail/inventoryRecord/selectFastRecordDetailsAll": detailOf(fastStocktakings),
  "retail retail/inventoryRecord/saveFastRecord": unsigned((params) =>
    replyTo(fastStocktakings.create(draftOf(params)), "保存成功"),
  ),
  "retail retail/inventoryRecord/updateFastRecord": unsigned((params) => {
    const state = Number(params.status);
    // The status picks the message by index, 0 to 2. Anything else finds none and is refused, so
    // state 3 is reached only through the delete request.
    const msg = ["保存成功", "提交成功", "审核成功"][state];
    if (!msg) return failed("状态有误");
    const paper = fastStocktakings.change(params.recordNo, { state, lines: linesOf(params) });
    // change may give a text instead of a paper, and only a paper can take the auditor, whom
    // headOf shows later.
    if (typeof paper !== "string" && state === 2) {
      paper.more.auditor = ACCOUNTS.find(({ operatorId }) => operatorId === Number(params.operatorId))?.operatorName;
    }
    return replyTo(paper, msg);
  }),
  "retail retail/inventoryRecord/delFastRecord": unsigned(({ recordNo }) =>
    replyTo(fastStocktakings.change(recordNo, { state: 3 }), "删除成功"),
  ),

  "retail retail/batchNumber/getRetailBatchNumberPage": unsigned((params) => {
    const { merchantCode, goodsInfo, type, typeSource, startTime = "", endTime = "9" } = params;
    // Comes before the movements are read, so that whatever it adds is already in the list.
    seedPapers();
    const goods = goodsByBarcode(merchantCode, goodsInfo);
    // The sign of a change becomes the type: -3 is sent as type 1 with stock 3, and +3 as type 0.
    // The filter runs after this step because it tests the type as sent. Unknown goods give an
    // empty page.
    const rows = (goods ? movementsOf(merchantCode, goods) : [])
      .map(({ change, source, lastStock, createTime }) => ({
        type: change < 0 ? 1 : 0,
        typeSource: source,
        stock: Math.abs(change),
        lastStock,
        createTime,
      }))
      .filter(
        (row) =>
          (!type || row.type === Number(type)) &&
          (!typeSource || row.typeSource === Number(typeSource)) &&
          row.createTime.slice(0, 10) >= startTime &&
          row.createTime.slice(0, 10) <= endTime,
      );
    return success({ result: retailPageOf(rows, params) });
  }),
} satisfies Answers;
