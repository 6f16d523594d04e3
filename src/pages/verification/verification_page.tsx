import { Button } from "#/common/widgets/button";
import { CameraView } from "#/common/widgets/camera_view";
import { PageFrame } from "#/common/widgets/page_frame";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import css from "./verification_page.module.css";
import { KINDS, VerificationPageState } from "./verification_page_state";

/** Writes off card coupons, and the pickup codes of mall orders. */
export const VerificationPage = page("VerificationPage", () => {
  const state = new VerificationPageState();
  const actions = () => (
    <Button plain onClick={() => Application.push(Routes.verificationRecord)}>
      核销记录
    </Button>
  );
  return () => (
    <PageFrame
      title="验证核销"
      background="var(--dark)"
      onColor
      v-slots={{
        actions,
        default: () => (
          <CameraView whileActing onCode={(code) => state.take(code)} placeholder="输入核销码">
            {state.waiting.length > 0 && (
              <ul class={css.waiting}>
                {state.waiting.map(({ code, kind }) => (
                  <li key={code}>{`等待${kind.title}：${code}`}</li>
                ))}
              </ul>
            )}
            <div class={css.kinds}>
              {KINDS.map(({ title }, i) => (
                <button
                  key={title}
                  type="button"
                  class={css.kind}
                  aria-pressed={i === state.kind}
                  onClick={() => {
                    state.kind = i;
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
