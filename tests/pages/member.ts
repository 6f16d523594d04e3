import type { Page } from "@playwright/test";
import { HEAD_OFFICE, tap, top } from "../journey";
import type { Tour } from "./visit";

const member = {
  memberId: 69,
  memberName: "欧阳晓晓",
  nickName: "今天也要去海边看日落的晓晓",
  totalBalance: 1234567.89,
};
const fromList = { ...member, createDate: "2023-05-06 10:11:12", caBalance: 1234000, giftBalance: 567.89, point: 1035 };

export default [
  {
    account: HEAD_OFFICE,
    visits: [
      ["/member"],
      ["/memberManagePage"],
      ["/memberDetail", { member: fromList }],
      ["/memberList"],
      ["/memberNewDetail", (page: Page) => top(page).getByText("若溪").click()],
      ["/memberPointModify", (page: Page) => top(page).locator("dt:text-is('积分') ~ dd").getByText("查看").click()],
      ["/memberPointRecord", (page: Page) => tap(page, "积分明细")],
      ["/memberPointDetail", (page: Page) => top(page).getByText("人工修改").first().click()],
      ["/memberEdit", { member }],
      ["/memberCoupon", { member: { memberId: 57 } }],
      ["/memberGiveCoupon", { member }],
      ["/memberLabel", { member }],
      ["/memberChooseLabel", { member }],
      ["/memberStorage", { member }],
      ["/memberStorageSale", { member }],
      ["/memberRecord", { member }],
      ["/memberScanCode", { memberId: 69, totalAmount: "12.5", type: "BalanceDeduction" }],
    ],
  },
] satisfies Tour[];
