import { WebPage } from "#/common/widgets/web_page";
import { page } from "#/router/page";
import type { WebParams } from "#/router/path";

/** Any web page: the authorisation of a sales channel, the service agreement, the help centre. */
export const StoreAuthWebPage = page<WebParams>("StoreAuthWebPage", ({ url, title }) => () => (
  <WebPage url={url} title={title} />
));
