import { BarcodeDetector, prepareZXingModule } from "barcode-detector/ponyfill";
import wasm from "zxing-wasm/reader/zxing_reader.wasm?url";

prepareZXingModule({ overrides: { locateFile: () => wasm } });
// The formats found on goods, shelves and phones. Those without a check digit are left out: they cause false reads.
const detector = new BarcodeDetector({ formats: ["qr_code", "ean_13", "ean_8", "upc_a", "upc_e", "code_128"] });

self.onmessage = async ({ data: picture, ports: [answer] }: MessageEvent<ImageData>) => {
  try {
    const [code] = await detector.detect(picture);
    answer!.postMessage({ text: code?.rawValue ?? null });
  } catch (error) {
    answer!.postMessage({ failure: String(error) });
  }
};
