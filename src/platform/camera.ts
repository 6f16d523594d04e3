/** Why there is no picture, in words for the user. */
export class CameraError extends Error {}

const REASONS: Record<string, string> = {
  NotAllowedError: "没有相机权限，请在系统设置中允许使用相机",
  NotFoundError: "没有找到摄像头",
  NotReadableError: "摄像头正被其他应用使用",
};

/** The back camera's picture, or that of the only camera. Whoever opens it closes it. */
export async function openCamera(): Promise<MediaStream> {
  // Missing on plain http addresses.
  if (!navigator.mediaDevices) throw new CameraError("当前网址不安全，浏览器不允许使用摄像头");
  try {
    return await navigator.mediaDevices.getUserMedia({
      video: { facingMode: { ideal: "environment" }, width: { ideal: 1280 }, height: { ideal: 720 } },
    });
  } catch (error) {
    throw new CameraError(REASONS[(error as Error).name] ?? "摄像头无法打开");
  }
}

export function closeCamera(stream: MediaStream) {
  for (const track of stream.getTracks()) track.stop();
}

/** `torch` is missing from the DOM's types. */
type WithTorch<T> = T & { torch?: boolean };

/** Ask once the picture is there: some Android devices name their capabilities only then. */
export function hasTorch(stream: MediaStream) {
  const capabilities: WithTorch<MediaTrackCapabilities> | undefined = stream.getVideoTracks()[0]?.getCapabilities?.();
  return capabilities?.torch === true;
}

/** False when the camera refuses. Closing the camera puts the torch out. */
export async function setTorch(stream: MediaStream, torch: boolean) {
  const wanted: WithTorch<MediaTrackConstraintSet> = { torch };
  try {
    await stream.getVideoTracks()[0]?.applyConstraints({ advanced: [wanted] });
    return true;
  } catch {
    return false; // a low battery, or a device that is too hot
  }
}
