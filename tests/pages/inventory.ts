import { SHOP } from "../journey";
import { backTo, type Tour, tapFirst, type Visit } from "./visit";

/** Both kinds of stocktaking have the same pages: the document's under one prefix, the goods' under another. */
const stocktaking = (document: string, goods: string): Visit[] => [
  [`/${document}ListPage`],
  [`/${document}DetailPage`, tapFirst("编辑")],
  [`/${document}EditPage`, tapFirst("编辑")],
  [`/${document}SelectPage`, tapFirst("继续盘点")],
  [`/${goods}GoodsEditPage`, tapFirst(/盘亏 2\.00/)],
  [`/${goods}ScanPage`, backTo("扫码选择")],
  [`/${goods}GoodsManagerPage`, backTo("选择商品")],
  [`/${goods}GoodsSearchPage`, tapFirst("请输入商品条码")],
  [`/${document}CreatePage`],
];

export default [
  {
    account: SHOP,
    visits: [
      ["/inventoryManagerPage"],
      ["/inventoryDetailPage", tapFirst(/鹭江饮用天然水 1\.5L/)],
      ["/inventoryRecordPage", tapFirst("出入库明细")],
      ...stocktaking("inventoryPhysical", "inventory"),
    ],
  },
  { account: SHOP, visits: stocktaking("fastInventory", "fastInventory") },
] satisfies Tour[];
