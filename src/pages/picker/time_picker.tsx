import { PageFrame } from "#/common/widgets/page_frame";
import { page } from "#/router/page";
import { ClockTimePicker } from "./clock_time_picker";

/** Shows the dial on which a part of the day is set. */
export const TimePicker = page("TimePicker", () => () => (
  <PageFrame title="扇形时间选择器">
    <ClockTimePicker />
  </PageFrame>
));
