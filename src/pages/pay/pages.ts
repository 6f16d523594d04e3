import { route } from "#/router/path";
import { Routes } from "#/router/routes";

export default [
  route(Routes.collection, async () => (await import("./collection_page")).CollectionPage),
  route(Routes.remark, async () => (await import("./remark_page")).RemarkPage),
  route(Routes.qrCodePayPage, async () => (await import("./pay_qrcode_page")).QRCodePayPage),
];
