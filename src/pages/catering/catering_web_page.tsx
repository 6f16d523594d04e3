import { WebPage } from "#/common/widgets/web_page";
import { page } from "#/router/page";
import type { WebParams } from "#/router/path";

/** A page of the catering web app, whose own header the title bar replaces. */
export const CateringWebPage = page<WebParams>("CateringWebPage", ({ url, title }) => () => (
  <WebPage url={url} title={title} hiddenTop={56} />
));
