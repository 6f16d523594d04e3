import { encode } from "uqr";

const SIZE = 720;
const MARGIN = 40;

/** A text as a QR code, large enough to be printed. Black on white scans best. */
export function drawQrCode(text: string): HTMLCanvasElement {
  const { data, size } = encode(text, { ecc: "L", border: 0 });
  const canvas = document.createElement("canvas");
  canvas.width = SIZE;
  canvas.height = SIZE;
  const paper = canvas.getContext("2d")!;
  paper.fillStyle = "#fff";
  paper.fillRect(0, 0, SIZE, SIZE);
  paper.fillStyle = "#000";
  const at = (module: number) => Math.round(MARGIN + (module * (SIZE - 2 * MARGIN)) / size);
  data.forEach((row, y) => {
    row.forEach((dark, x) => {
      if (dark) paper.fillRect(at(x), at(y), at(x + 1) - at(x), at(y + 1) - at(y));
    });
  });
  return canvas;
}
