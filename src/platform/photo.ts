/** The longest side of a photo as it is sent, in pixels: sharp on any phone, and a tenth of what cameras make. */
const LARGEST = 1280;

/** A photo from the camera or the gallery, as it was taken; undefined when the user cancels. */
export function choosePhoto({ camera = false } = {}): Promise<Blob | undefined> {
  const field = document.createElement("input");
  field.type = "file";
  field.accept = "image/*";
  if (camera) field.setAttribute("capture", "environment");
  return new Promise((resolve) => {
    const settle = () => {
      window.removeEventListener("pointerdown", settle, true);
      resolve(field.files?.[0]);
    };
    field.addEventListener("change", settle);
    field.addEventListener("cancel", settle);
    // Older web views have no "cancel" event: the next touch on the page shows that the picker has closed. This listener also
    // keeps the field, which is in no document, from being garbage-collected while the picker is open.
    window.addEventListener("pointerdown", settle, true);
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
    const { naturalWidth: width, naturalHeight: height } = image;
    const scale = Math.min(1, LARGEST / Math.max(width, height));
    const canvas = document.createElement("canvas");
    canvas.width = Math.max(1, Math.round(width * scale));
    canvas.height = Math.max(1, Math.round(height * scale));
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
