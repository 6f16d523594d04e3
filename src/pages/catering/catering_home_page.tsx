import * as Api from "#/api/api";
import { PageFrame } from "#/common/widgets/page_frame";
import { WebFrame } from "#/common/widgets/web_frame";
import { page } from "#/router/page";
import type { WebParams } from "#/router/path";

/** The catering web app on the whole screen. */
export const CateringHomePage = page<Partial<WebParams>>("CateringHomePage", ({ url }) => () => (
  <PageFrame>
    <WebFrame url={url || `${Api.CATERING_H5_URL}/app/index`} />
  </PageFrame>
));
