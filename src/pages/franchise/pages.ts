import { route } from "#/router/path";
import { Routes } from "#/router/routes";

const paying = () => import("./franchise_pay_page");

export default [
  route(Routes.franchiseListPage, async () => (await import("./franchise_list_page")).FranchiseListPage),
  route(Routes.franchiseDetailPage, async () => (await import("./franchise_detail_page")).FranchiseDetailPage),
  route(Routes.franchiseCreatePage, async () => (await import("./franchise_create_page")).FranchiseCreatePage),
  route(Routes.franchiseQRCodePayPage, async () => (await paying()).FranchiseQRCodePayPage),
  route(Routes.franchisePaySuccessPage, async () => (await paying()).FranchisePaySuccessPage),
];
