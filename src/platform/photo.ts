/** The longest side of a photo as it is sent, in pixels: sharp on any phone, and a tenth of what cameras make. */
const LARGEST = 1280;

// One field for all photos: browsers don't tell when nothing was chosen, so a field of its own would be left behind each time.
let field: HTMLInputElement | undefined;

/** A photo from the camera or the gallery, as it was taken. The promise stays open when the user chooses none. */
export function choosePhoto({ camera = false } = {}): Promise<Blob> {
  field ??= document.createElement("input");
  field.type = "file";
  field.accept = "image/*";
  field.value = "";
  if (camera) field.setAttribute("capture", "environment");
  else field.removeAttribute("capture");
  const chosen = new Promise<Blob>((resolve) => {
    field!.onchange = () => {
      const photo = field!.files?.[0];
      if (photo) resolve(photo);
    };
  });
  field.click();
  return chosen;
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
    pen.fillStyle = "#fff"; // below what is transparent
    pen.fillRect(0, 0, canvas.width, canvas.height);
    pen.drawImage(image, 0, 0, canvas.width, canvas.height);
    return canvas.toDataURL("image/jpeg", 0.8).split(",")[1] ?? null;
  } catch {
    return null;
  } finally {
    URL.revokeObjectURL(address);
  }
}
