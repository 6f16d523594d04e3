/** The position of a web page on the screen, in CSS px. Its first `hiddenTop` px are cut off. */
interface WebPlace {
  left: number;
  top: number;
  width: number;
  height: number;
  hiddenTop: number;
}
export interface WebRequest extends WebPlace {
  url: string;
  /** The view clears its cache first, and stores nothing in it. */
  noCache: boolean;
}
export interface WebView {
  /** Loads the page that the view is at now, which need not be the first. */
  reload(): Promise<void>;
  close(): Promise<void>;
}

/** Lays a web view of the shell over the app. Where there is none, a frame shows the page. */
export const openWebView = async (page: WebRequest, onProgress: (percent: number) => void) =>
  (await import("./native/web_view")).open(page, onProgress);
