// Each value is a setting of the build. Without one, the app talks to the demo backend that serves it.
// Settings are read by name: `import.meta.env` as a whole would write every variable into the build.

/** The open API: sign-in, payments, members, settlement. */
export const BASE_URL: string = import.meta.env.VITE_BASE_URL ?? "/backend/open/";
/** The retail backend: goods, stock and its documents, suppliers. */
export const LS_BASE_URL: string = import.meta.env.VITE_LS_BASE_URL ?? "/backend/retail/";
/** The online mall. */
export const SC_BASE_URL: string = import.meta.env.VITE_SC_BASE_URL ?? "/backend/mall/";
/** The merchant platform: devices, unattended shops, bills. */
export const ZQ_BASE_URL: string = import.meta.env.VITE_ZQ_BASE_URL ?? "/backend/platform/";
/** The catering backend: dishes, tables, orders, reports. */
export const CY_BASE_URL: string = import.meta.env.VITE_CY_BASE_URL ?? "/backend/catering/";
/** The institutions backend. */
export const B2B_BASE_URL: string = import.meta.env.VITE_B2B_BASE_URL ?? "/backend/institutions/";
/** The gateway of the service market. */
export const EPS_BASE_URL: string = import.meta.env.VITE_EPS_BASE_URL ?? "/backend/gateway/";
/** The web pages that guests see, which table codes lead to. No request goes there. */
export const CY_BASE_QR_URL: string = import.meta.env.VITE_CY_BASE_QR_URL ?? "/backend/pages";

/** The web pages of the members' cards. */
export const MEMBER_CARD_URL: string = import.meta.env.VITE_MEMBER_CARD_URL ?? "/backend/pages";

/** What the poster of the online mall leads customers to. */
export const MALL_ORDER_URL: string = import.meta.env.VITE_MALL_ORDER_URL ?? "/backend/pages/mall";

// The hosts to which a pay-code plate may lead. Only the demo's plates have defaults.
export const PAY_CODE_HOST: string =
  import.meta.env.VITE_PAY_CODE_HOST ?? (import.meta.env.VITE_BASE_URL ? "" : "pay.example.com");
export const MEMBER_SHOP_HOST: string =
  import.meta.env.VITE_MEMBER_SHOP_HOST ?? (import.meta.env.VITE_BASE_URL ? "" : "shop.example.com");

/** The service agreement that signing in accepts. */
export const SERVICE_AGREEMENT_URL: string = import.meta.env.VITE_SERVICE_AGREEMENT_URL ?? "/backend/pages/agreement";
/** The help centre. */
export const HELP_CENTRE_URL: string = import.meta.env.VITE_HELP_CENTRE_URL ?? "/backend/pages/help";
/** Where the catering web app lives, without a "/" at its end. */
export const CATERING_H5_URL: string = import.meta.env.VITE_CATERING_H5_URL ?? "/backend/pages";
/** The funds web page, up to the "/" before its own route. */
export const FUND_H5_URL: string = import.meta.env.VITE_FUND_H5_URL ?? "/backend/pages/funds/";

/** The customer service's phone number, as it is shown; "" hides its row. Only the demo has a default. */
export const SERVICE_PHONE: string =
  import.meta.env.VITE_SERVICE_PHONE ?? (import.meta.env.VITE_BASE_URL ? "" : "400 000 0000");

// Merchants who see more or less than others. Without a setting, the demo's head office sees all.
/** The catering client with franchisees: institutions, their fees, funds. */
export const franchiseClientId: string = import.meta.env.VITE_FRANCHISE_CLIENT_ID ?? "H001";
/** Another catering client that sees its funds. */
export const assetsExtraClientId: string = import.meta.env.VITE_ASSETS_EXTRA_CLIENT_ID ?? "";
/** The head office whose home offers no cashier tiles. */
export const cashierGroupHiddenAppId: string = import.meta.env.VITE_CASHIER_GROUP_HIDDEN_APP_ID ?? "";

/** The goods id of electronic invoices in the service market; "" hides their entrance. Only the demo's gateway has a default. */
export const invoiceGoodsId: string =
  import.meta.env.VITE_INVOICE_GOODS_ID ?? (import.meta.env.VITE_EPS_BASE_URL ? "" : "1001");
