import { defineComponent, onUnmounted, ref, watch } from "vue";
import { useHardwareScanner } from "#/common/hardware_scanner";
import { stack } from "#/overlay/stack";
import { usePage } from "#/router/page";
import { Button } from "./button";
import css from "./camera_view.module.css";
import type { Context } from "./context";
import { typingInto } from "./typing";
import { useCamera } from "./use_camera";

/**
 * Scans barcodes and QR codes, with a field for typing them by hand, and takes those of a hardware scanner. The camera pauses under a
 * sheet or dialog and while `resting` is set, and is released while another page covers this one. A code that stays in view is
 * reported once. The default slot is drawn at the bottom of the camera image.
 */
export const CameraView = defineComponent(
  (
    props: {
      onCode: (text: string) => unknown;
      placeholder?: string;
      resting?: boolean;
      /** Takes a hardware scanner's codes also while an action holds the page. */
      whileActing?: boolean;
    },
    { slots }: Context,
  ) => {
    const self = usePage();
    const field = ref<HTMLInputElement>();
    const typed = ref("");
    const typing = typingInto(typed, "value");
    const inFront = ref(!document.hidden);
    const above = () => stack.slice(stack.indexOf(self) + 1);
    const isCovered = () => above().length > 0;
    const { video, trouble, isLit, retry, findTorch, switchTorch } = useCamera({
      isWanted: () => inFront.value && !above().some((entry) => entry.isPage),
      rests: () => props.resting || isCovered(),
      onCode: (code) => props.onCode(code),
    });

    const followWindow = () => {
      inFront.value = !document.hidden;
    };
    document.addEventListener("visibilitychange", followWindow);
    onUnmounted(() => document.removeEventListener("visibilitychange", followWindow));
    // Without a camera, codes are typed or come from a hardware scanner, so focus the field, also after a dialog has closed.
    watch(
      () => trouble.value !== "" && !isCovered(),
      (isTyped) => isTyped && field.value?.focus({ preventScroll: true }),
      { flush: "post" },
    );

    const take = (text: string) => text.trim() && props.onCode(text.trim());
    const submit = (event: Event) => {
      event.preventDefault();
      const text = typed.value;
      typed.value = "";
      void take(text);
    };
    useHardwareScanner(self, take, props);
    return () => (
      <div class={css.view}>
        <video ref={video} class={css.video} autoplay muted playsinline onPlaying={findTorch} />
        <div class={css.window}>
          <svg class={css.corners} viewBox="0 0 100 100" aria-hidden="true">
            <path d="M1 9V1H9M91 1H99V9M99 91V99H91M9 99H1V91" />
          </svg>
          {trouble.value ? (
            <div class={css.trouble} role="alert">
              <p>{trouble.value}</p>
              <Button look="second" onClick={() => void retry()}>
                重试
              </Button>
            </div>
          ) : (
            !props.resting && <div class={css.line} />
          )}
          {isLit.value !== null && !trouble.value && (
            <div class={css.torch}>
              <Button plain small onClick={switchTorch}>
                {isLit.value ? "关闭闪光灯" : "打开闪光灯"}
              </Button>
            </div>
          )}
        </div>
        <form class={css.typed} data-barcode onSubmit={submit}>
          <input
            ref={field}
            enterkeyhint="done"
            placeholder={props.placeholder ?? "也可以手动输入条码"}
            {...typing()}
          />
          <Button plain small submit disabled={!typed.value.trim()}>
            确定
          </Button>
        </form>
        <div class={css.below}>{slots.default?.()}</div>
      </div>
    );
  },
);
