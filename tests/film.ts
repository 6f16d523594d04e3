import { mkdirSync, readFileSync, writeFileSync } from "node:fs";
import { dirname } from "node:path";
import { prepareZXingModule, type WriterOptions, writeBarcode } from "zxing-wasm/writer";

const WIDTH = 480;
const HEIGHT = 640;
const FRAMES_EACH = 8;

/** A film for the browser's camera: one code after the other, 0.8 seconds each, over and over. */
export async function film(file: string, codes: [format: WriterOptions["format"], text: string][]) {
  const wasmBinary = readFileSync("node_modules/zxing-wasm/dist/writer/zxing_writer.wasm").buffer as ArrayBuffer;
  prepareZXingModule({ overrides: { wasmBinary } });
  const parts = [Buffer.from(`YUV4MPEG2 W${WIDTH} H${HEIGHT} F10:1 Ip A1:1 C420\n`)];
  for (const [format, text] of codes) {
    const { symbol } = await writeBarcode(text, { format, scale: 1 });
    const frame = Buffer.alloc(WIDTH * HEIGHT * 1.5, 128);
    frame.fill(235, 0, WIDTH * HEIGHT);
    const zoom = Math.floor(200 / symbol.width);
    const [left, top] = [(WIDTH - symbol.width * zoom) >> 1, (HEIGHT - symbol.height * zoom) >> 1];
    for (let y = 0; y < symbol.height * zoom; y++) {
      for (let x = 0; x < symbol.width * zoom; x++) {
        const dark = symbol.data[Math.floor(y / zoom) * symbol.width + Math.floor(x / zoom)] === 0;
        if (dark) frame[(top + y) * WIDTH + left + x] = 16;
      }
    }
    for (let i = 0; i < FRAMES_EACH; i++) parts.push(Buffer.from("FRAME\n"), frame);
  }
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, Buffer.concat(parts));
}
