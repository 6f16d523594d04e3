import { defineComponent, onMounted, onUnmounted, ref, watch } from "vue";
import { hasChannel } from "#/platform/device";
import { openWebView, type WebView } from "#/platform/web_view";
import { webAddress } from "#/utils/web_address";
import { Nothing } from "./nothing";
import css from "./web_frame.module.css";

/**
 * The iframe's sandbox permissions. Links to other apps (a payment, a map) are passed to the system, but the page cannot navigate
 * or access the app around it.
 */
const RIGHTS = [
  "allow-scripts",
  "allow-forms",
  "allow-modals",
  "allow-downloads",
  "allow-popups",
  "allow-popups-to-escape-sandbox",
  "allow-top-navigation-to-custom-protocols",
];
/** With "allow-same-origin", a page of the app's own origin could escape the sandbox. */
const rightsOf = (address: string) =>
  (new URL(address).origin === location.origin ? RIGHTS : [...RIGHTS, "allow-same-origin"]).join(" ");

interface Props {
  address: string;
  hiddenTop: number;
  noCache: boolean;
  reloads: number;
}

/** A sandboxed iframe does not expose its current URL, so a reload returns to the initial one. */
const BrowserFrame = defineComponent((props: Props) => {
  const loading = ref(true);
  watch(
    () => props.reloads,
    () => {
      loading.value = true;
    },
  );
  const loaded = () => {
    loading.value = false;
  };
  return () => {
    const { address, hiddenTop } = props;
    return (
      <div class={css.view}>
        {loading.value && <div class={[css.progress, css.unknown]} role="progressbar" aria-label="网页加载中" />}
        {/* Camera and microphone are for the page that was opened, not for others that it leads to. */}
        <iframe
          key={props.reloads}
          title="网页"
          class={css.frame}
          style={{ top: `${-hiddenTop}px`, height: `calc(100% + ${hiddenTop}px)` }}
          src={address}
          sandbox={rightsOf(address)}
          allow="camera; microphone; encrypted-media; autoplay"
          referrerpolicy="no-referrer"
          onLoad={loaded}
        />
      </div>
    );
  };
});

/** Places the native shell's web view below the progress bar, and closes it on unmount. */
const ShellFrame = defineComponent((props: Props) => {
  const place = ref<HTMLElement>();
  const progress = ref(0);
  let view: Promise<WebView> | undefined;
  onMounted(() => {
    const { top, width, height } = place.value!.getBoundingClientRect();
    const left = (window.innerWidth - width) / 2; // computed, not measured: the page is still sliding in
    const { address: url, hiddenTop, noCache } = props;
    view = openWebView({ url, left, top, width, height, hiddenTop, noCache }, (percent) => {
      progress.value = percent;
    });
  });
  watch(
    () => props.reloads,
    async () => (await view)?.reload(),
  );
  onUnmounted(async () => (await view)?.close());
  return () => (
    <div class={css.shell}>
      <div class={css.progress} style={{ transform: `scaleX(${progress.value < 100 ? progress.value / 100 : 0})` }} />
      <div ref={place} class={css.view} />
    </div>
  );
});

interface FrameProps {
  url: string;
  /** The height of the page's own header, which the app's title bar replaces. */
  hiddenTop?: number;
  noCache?: boolean;
  /** A counter: each change reloads the page. */
  reloads?: number;
}

/** A web page inside the app. */
export const WebFrame = defineComponent((props: FrameProps) => () => {
  const { url, hiddenTop = 0, noCache = false, reloads = 0 } = props;
  const address = webAddress(url);
  const Frame = hasChannel("web_view") ? ShellFrame : BrowserFrame;
  return address ? <Frame {...{ address, hiddenTop, noCache, reloads }} /> : <Nothing text="没有可以打开的网页" />;
});
