import { onBeforeUnmount, onMounted, ref, watch } from "vue";
import { toast } from "#/overlay/toast";
import { CameraError, closeCamera, hasTorch, openCamera, setTorch } from "#/platform/camera";
import { readCode } from "#/platform/code_reader";
import { AppUpdated } from "#/platform/scripts";
import { tellNotLoaded } from "#/router/application";
import { Turns } from "#/utils/observed";
import { pause } from "#/utils/pause";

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

interface Camera {
  /** Whether the camera is open. */
  isWanted: () => boolean;
  /** Whether it takes no codes for now. */
  rests: () => boolean;
  onCode: (code: string) => unknown;
}

function reasonOf(error: unknown) {
  if (error instanceof CameraError) return error.message;
  return error instanceof AppUpdated ? "应用已更新，重新打开后才能用摄像头扫码" : "扫码组件加载失败，请检查网络";
}

/** The device's camera, whose picture `video` shows. Each code is reported as it comes into view. */
export function useCamera({ isWanted, rests, onCode }: Camera) {
  const video = ref<HTMLVideoElement>();
  /** Why there is no picture; "" while there is one. */
  const trouble = ref("");
  /** null: this camera has no torch. */
  const isLit = ref<boolean | null>(null);

  let stream: MediaStream | undefined;
  const turns = new Turns();
  const stop = () => {
    turns.next();
    if (stream) closeCamera(stream);
    stream = undefined;
    isLit.value = null;
  };
  const start = async (isRetry = false) => {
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
      if (!isLatest()) return;
      trouble.value = reasonOf(error);
      // Not at once: a hardware scanner's code would be lost to the question.
      if (isRetry && error instanceof AppUpdated) tellNotLoaded(error, trouble.value);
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
      else if (inView.isNew(code, Date.now())) onCode(code!);
      await pause(120);
    }
  };

  onMounted(() => watch(isWanted, (wanted) => (wanted ? start() : stop()), { immediate: true }));
  onBeforeUnmount(stop);
  return { video, trouble, isLit, retry: () => start(true), findTorch, switchTorch };
}
