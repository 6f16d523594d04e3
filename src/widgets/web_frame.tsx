import { defineComponent, ref } from "vue";
import { Picture } from "../common/widgets/picture";
import { webAddress } from "../utils/web_address";
import css from "./web_frame.module.css";

/**
 * What a page in the frame may do. Addresses of other apps (a payment, a map) go to the system; the app around the frame and its
 * address stay out of reach.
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
/** A page of the app's own address would be let out of the sandbox by this one. */
const rightsOf = (address: string) =>
  (new URL(address).origin === location.origin ? RIGHTS : [...RIGHTS, "allow-same-origin"]).join(" ");

/** A web page inside the app. `hiddenTop`: the height of the page's own header, which the app's title bar replaces. */
export const WebFrame = defineComponent((props: { url: string; hiddenTop?: number }) => {
  const loading = ref(true);
  const loaded = () => {
    loading.value = false;
  };
  return () => {
    const address = webAddress(props.url);
    if (!address) {
      return (
        <div class={css.none}>
          <Picture name="ic_empty" size={56} />
          <p>没有可以打开的网页</p>
        </div>
      );
    }
    const top = props.hiddenTop ?? 0;
    return (
      <div class={css.view}>
        {loading.value && <div class={css.progress} role="progressbar" aria-label="网页加载中" />}
        {/* Camera and microphone are for the page that was opened, not for others that it leads to. */}
        <iframe
          title="网页"
          class={css.frame}
          style={{ top: `${-top}px`, height: `calc(100% + ${top}px)` }}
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
