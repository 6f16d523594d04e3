import { defineComponent, onBeforeUnmount, onMounted, ref, watch } from "vue";
import { useHardwareScanner } from "#/common/hardware_scanner";
import { stack } from "#/overlay/stack";
import { toast } from "#/overlay/toast";
import { CameraError, closeCamera, hasTorch, openCamera, setTorch } from "#/platform/camera";
import { readCode } from "#/platform/code_reader";
import { usePage } from "#/router/page";
import { Turns } from "#/utils/observed";
import { Button } from "./button";
import css from "./camera_view.module.css";
import type { Context } from "./context";
import { typingInto } from "./typing";

/** Detects when a code enters the camera's view. The same code counts as new again after it has been out of view for a while. */
export class CodeInView {
  private code: string | null = null;
  private seen = 0;

  isNew(code: string | null, now: number) {
    const gone = code === null && now - this.seen > 1500;
    const same = code === this.code;
    if (gone || (code !== null && !same)) this.code = code;
    if (code !== null) this.seen = now;
    return code !== null && !same;
  }
  /** While reading is paused, the last code counts as still in view. */
  rest(now: number) {
    this.seen = now;
  }
}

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
    const video = ref<HTMLVideoElement>();
    const field = ref<HTMLInputElement>();
    const trouble = ref("");
    const typed = ref("");
    const typing = typingInto(typed, "value");
    /** null: this camera has no torch. */
    const isLit = ref<boolean | null>(null);
    const inFront = ref(!document.hidden);
    const above = () => stack.slice(stack.indexOf(self) + 1);
    const isCovered = () => above().length > 0;
    const rests = () => props.resting || isCovered();

    let stream: MediaStream | undefined;
    const turns = new Turns();
    const stop = () => {
      turns.next();
      if (stream) closeCamera(stream);
      stream = undefined;
      isLit.value = null;
    };
    const start = async () => {
      stop();
      const isLatest = turns.next();
      trouble.value = "";
      try {
        const opened = await openCamera();
        if (!isLatest()) return closeCamera(opened);
        stream = opened;
        video.value!.srcObject = opened;
        await look(isLatest);
      } catch (error) {
        if (isLatest()) trouble.value = error instanceof CameraError ? error.message : "扫码组件加载失败，请检查网络";
      }
    };

    const findTorch = () => {
      if (stream && hasTorch(stream)) isLit.value ??= false;
    };
    const switchTorch = async () => {
      const [camera, wanted] = [stream, !isLit.value];
      const isDone = camera && (await setTorch(camera, wanted));
      if (camera !== stream) return; // closed meanwhile
      if (isDone) isLit.value = wanted;
      else toast("闪光灯暂时无法使用");
    };

    const canvas = document.createElement("canvas").getContext("2d", { willReadFrequently: true })!;
    /** Captures the part of the video inside the viewfinder, plus a small margin. */
    const picture = () => {
      const { clientWidth, clientHeight, videoWidth, videoHeight } = video.value!;
      const scale = Math.max(clientWidth / videoWidth, clientHeight / videoHeight);
      const side = Math.round((clientWidth * 0.8) / scale);
      canvas.canvas.width = side;
      canvas.canvas.height = side;
      canvas.drawImage(video.value!, (side - videoWidth) / 2, (side - videoHeight) / 2);
      return canvas.getImageData(0, 0, side, side);
    };

    const inView = new CodeInView();
    const look = async (isLatest: () => boolean) => {
      inView.rest(Date.now()); // on returning from another page, the last code may still be in view
      while (isLatest()) {
        const code = !rests() && video.value!.videoWidth ? await readCode(picture()) : null;
        if (!isLatest()) return;
        // A dialog may have opened while the frame was being decoded.
        if (rests()) inView.rest(Date.now());
        else if (inView.isNew(code, Date.now())) props.onCode(code!);
        await new Promise((resolve) => setTimeout(resolve, 120));
      }
    };

    const followWindow = () => {
      inFront.value = !document.hidden;
    };
    onMounted(() => {
      document.addEventListener("visibilitychange", followWindow);
      watch(
        () => inFront.value && !above().some((entry) => entry.isPage),
        (wanted) => (wanted ? start() : stop()),
        { immediate: true },
      );
    });
    // Without a camera, codes are typed or come from a hardware scanner, so focus the field, also after a dialog has closed.
    watch(
      () => trouble.value !== "" && !isCovered(),
      (isTyped) => isTyped && field.value?.focus({ preventScroll: true }),
      { flush: "post" },
    );
    onBeforeUnmount(() => {
      document.removeEventListener("visibilitychange", followWindow);
      stop();
    });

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
              <Button look="second" onClick={() => void start()}>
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
