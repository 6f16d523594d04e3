import decoder from "zxing-wasm/reader/zxing_reader.wasm?url";
import ReaderWorker from "./code_reader_worker?worker";
import script from "./code_reader_worker?worker&url";
import { inTime } from "./http";
import { fetchFiles } from "./scripts";

let reader: Promise<Worker> | undefined;

/** A worker waits for a file that hangs until the app is closed, so its files are fetched first. */
async function start() {
  await fetchFiles([script, decoder]);
  return new ReaderWorker();
}

const read = (worker: Worker, picture: ImageData) =>
  new Promise<string | null>((resolve, reject) => {
    worker.onerror = (event) => reject(new Error(event.message));
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = ({ data }) => {
      port1.close();
      if (data.failure) reject(new Error(data.failure));
      else resolve(data.text);
    };
    worker.postMessage(picture, [port2]);
  });

/**
 * The text of a barcode or QR code in a picture, or null. Reading takes a weak terminal a quarter of a second, so it runs in a
 * worker. The decoder, half a megabyte, is loaded for the first picture. After a failure the next picture begins anew.
 */
export async function readCode(picture: ImageData) {
  reader ??= start();
  const current = reader;
  try {
    const worker = await current;
    return await inTime(read(worker, picture));
  } catch (error) {
    if (reader === current) reader = undefined;
    throw error;
  }
}
