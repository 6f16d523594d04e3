import ReaderWorker from "./code_reader_worker?worker";

let worker: Worker | undefined;

/**
 * The text of a barcode or QR code in a picture, or null. Reading takes a weak terminal a quarter of a second, so it runs in a
 * worker. The decoder, half a megabyte, is loaded for the first picture.
 */
export const readCode = (picture: ImageData) =>
  new Promise<string | null>((resolve, reject) => {
    worker ??= new ReaderWorker();
    worker.onerror = (event) => {
      worker = undefined;
      reject(new Error(event.message));
    };
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = ({ data }) => {
      port1.close();
      if (data.failure) reject(new Error(data.failure));
      else resolve(data.text);
    };
    worker.postMessage(picture, [port2]);
  });
