import { route } from "#/router/path";
import { Routes } from "#/router/routes";

const withdrawals = () => import("./withdrawal_record_page");
const bills = () => import("./settlement_page");

export default [
  route(Routes.propertyPage, async () => (await import("./property_page")).PropertyPage),
  route(Routes.balancePage, async () => (await import("./balance_page")).BalancePage),
  route(Routes.withdrawalPage, async () => (await import("./withdrawal_page")).WithdrawalPage),
  route(Routes.bindingCardPage, async () => (await import("./binding_card_page")).BindingCardPage),
  route(Routes.withdrawalRecordPage, async () => (await withdrawals()).WithdrawalRecordPage),
  route(Routes.withdrawalRecordDetailsPage, async () => (await withdrawals()).WithdrawalRecordDetailsPage),
  route(Routes.settlementRecordPage, async () => (await bills()).SettlementRecordPage),
  route(Routes.settlementRecordDetailsPage, async () => (await bills()).SettlementRecordDetailsPage),
];
