import { ref } from "vue";
import { Button } from "#/common/widgets/button";
import { CameraView } from "#/common/widgets/camera_view";
import { PageFrame } from "#/common/widgets/page_frame";
import { toast } from "#/overlay/toast";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import { sendOrLookUp } from "#/services/lost_answer";
import { guarded } from "#/utils/guarded";
import css from "./verification_page.module.css";
import * as VerificationPresenter from "./verification_presenter";

/** The codes look alike: the clerk says which kind is scanned. */
const KINDS = [
  { title: "卡券核销", writeOff: VerificationPresenter.couponWriteOff },
  { title: "自提核销", writeOff: VerificationPresenter.takeoutWriteOff },
];

/** Writes off card coupons, and the pickup codes of mall orders. */
export const VerificationPage = page("VerificationPage", () => {
  const kind = ref(0);
  const take = guarded(async (code: string) => {
    const { state } = await sendOrLookUp({ what: "核销", send: () => KINDS[kind.value]!.writeOff(code) });
    if (state !== "unknown") toast(state === "done" ? "核销成功" : "核销失败", { centered: true });
  });
  const actions = () => (
    <Button plain onClick={() => Application.push(Routes.verificationRecord)}>
      核销记录
    </Button>
  );
  return () => (
    <PageFrame
      title="验证核销"
      v-slots={{
        actions,
        default: () => (
          <CameraView onCode={take} placeholder="输入核销码">
            <div class={css.kinds}>
              {KINDS.map(({ title }, i) => (
                <button
                  key={title}
                  type="button"
                  class={css.kind}
                  aria-pressed={i === kind.value}
                  onClick={() => {
                    kind.value = i;
                  }}
                >
                  {title}
                </button>
              ))}
            </div>
          </CameraView>
        ),
      }}
    />
  );
});
