import { PageFrame } from "#/common/widgets/page_frame";
import { page } from "#/router/page";

/** Its path exists; nothing leads there, and there is nothing more to tell of a written-off coupon. */
export const VerificationRecordDetailsPage = page("VerificationRecordDetailsPage", () => () => (
  <PageFrame title="核销记录详情" />
));
