import { WebPage } from "#/common/widgets/web_page";
import { page } from "#/router/page";
import type { WebParams } from "#/router/path";

/** The platform's funds page. Its address signs the operator in. */
export const AssetsWebPage = page<WebParams>("AssetsWebPage", ({ url, title }) => () => (
  <WebPage url={url} title={title} hiddenTop={title === "资产" ? 56 : 0} secret />
));
