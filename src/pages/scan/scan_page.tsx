import { CameraView } from "#/common/widgets/camera_view";
import { PageFrame } from "#/common/widgets/page_frame";
import { toast } from "#/overlay/toast";
import { page } from "#/router/page";
import { isEmpty } from "#/utils/string_tool";

/** Scans one code for the page that opened it. */
export const ScanPage = page<{ title?: string }, string>("ScanPage", ({ title = "扫一扫" }, self) => {
  const take = (text: string) => (isEmpty(text) ? toast("扫描失败,请重新扫描", { centered: true }) : self.close(text));
  return () => (
    <PageFrame title={title} background="var(--accent)" onColor>
      <CameraView onCode={take} />
    </PageFrame>
  );
});
