import type { Page } from "@playwright/test";
import { button, HEAD_OFFICE, openPage, SHOP, STORE, tap } from "../journey";
import type { Tour } from "./visit";

async function openSpec(page: Page) {
  await openPage(page, "/goodsPage");
  await tap(page, /自选沙茶面/);
  await button(page, /库存\d+/)
    .first()
    .click();
}

export default [
  {
    account: STORE,
    visits: [
      ["/shopMain"],
      ["/shopOrderRefundPage", (page) => button(page, "退货").first().click()],
      ["/shopOrderPrintPage"],
      ["/shopSetting"],
      ["/shopManagement"],
      [
        "/shopManagementTimePage",
        (page) =>
          button(page, /营业时间/)
            .first()
            .click(),
      ],
      ["/shopManagementTimeSelectPage", (page) => tap(page, /设置营业时间/)],
      ["/updateGoodsSpecsPage", openSpec],
      ["/classificationManagerPage"],
      ["/selectCateGoryPage"],
      ["/shopBuyCode"],
    ],
  },
  { account: SHOP, visits: [["/goodsPage"], ["/addGoodsPage", (page) => tap(page, "添加商品")]] },
  {
    account: HEAD_OFFICE,
    visits: [["/shopMain", (page) => openPage(page, "/shopMain").then(() => tap(page, "店铺管理"))]],
  },
] satisfies Tour[];
