/** Where on the screen a web page stands, in CSS px. Its first `hiddenTop` px are cut off. */
export interface WebPlace {
  left: number;
  top: number;
  width: number;
  height: number;
  hiddenTop: number;
}
export interface WebView {
  close(): Promise<void>;
}

/** Lays a web view of the shell over the app. A browser has none: there a frame shows the page. */
export const openWebView = async (url: string, place: WebPlace, onProgress: (percent: number) => void) =>
  (await import("./native/web_view")).open(url, place, onProgress);
