/** The greatest width of a photo as it is sent, in pixels: sharp on any phone, and a tenth of what cameras make. */
const WIDEST = 1280;
/** The most pixels that the oldest web views can draw. */
const MOST_PIXELS = 16_000_000;

/** The size at which a picture is sent. Its height does not count: the long pictures of a description are read at full width. */
export function sizeToSend(of: { width: number; height: number }) {
  const scale = Math.min(1, WIDEST / of.width, Math.sqrt(MOST_PIXELS / (of.width * of.height)));
  const width = Math.max(1, Math.round(of.width * scale));
  const height = Math.max(1, Math.round(of.height * scale));
  return { width, height: Math.min(height, Math.floor(MOST_PIXELS / width)) };
}

/** Until when a picker that was just opened ignores a second tap. */
let opensUntil = 0;

/** A photo from the camera or the gallery, as it was taken; undefined when the user cancels. */
export async function choosePhoto({ camera = false } = {}): Promise<Blob | undefined> {
  if (performance.now() < opensUntil) return;
  opensUntil = performance.now() + 1000;
  const field = document.createElement("input");
  field.type = "file";
  field.accept = "image/*";
  if (camera) field.setAttribute("capture", "environment");
  return new Promise((resolve) => {
    const settle = () => {
      opensUntil = 0;
      window.removeEventListener("pointerdown", touched, true);
      resolve(field.files?.[0]);
    };
    const touched = () => performance.now() < opensUntil || settle();
    field.addEventListener("change", settle);
    field.addEventListener("cancel", settle);
    // Older web views have no "cancel" event: the next touch on the page shows that the picker has closed. This listener also
    // keeps the field, which is in no document, from being garbage-collected while the picker is open.
    window.addEventListener("pointerdown", touched, true);
    field.click();
  });
}

/** The photo in Base64, made smaller; null for a file that is no picture. */
export async function readPhoto(photo: Blob): Promise<string | null> {
  const address = URL.createObjectURL(photo);
  try {
    const image = new Image();
    image.src = address;
    await image.decode();
    const canvas = Object.assign(document.createElement("canvas"), sizeToSend(image));
    const pen = canvas.getContext("2d")!;
    pen.fillStyle = "#fff"; // the background for transparent areas
    pen.fillRect(0, 0, canvas.width, canvas.height);
    pen.drawImage(image, 0, 0, canvas.width, canvas.height);
    return canvas.toDataURL("image/jpeg", 0.8).split(",")[1] ?? null;
  } catch {
    return null;
  } finally {
    URL.revokeObjectURL(address);
  }
}
