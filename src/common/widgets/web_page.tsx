import { defineComponent, ref } from "vue";
import { isNative } from "#/platform/device";
import { webAddress } from "#/utils/web_address";
import { PageFrame } from "./page_frame";
import { Picture } from "./picture";
import { WebFrame } from "./web_frame";
import css from "./web_page.module.css";

interface Props {
  url: string;
  title: string;
  /** The height of the page's own header, which the title bar replaces. */
  hiddenTop?: number;
  /** The address holds a secret, and goes nowhere else. */
  secret?: boolean;
}
/** A web page under the app's title bar. Where a browser shows it, a site may refuse to stand inside the app: it can be opened
 * on its own. */
export const WebPage = defineComponent((props: Props) => {
  const visit = ref(0);
  const reload = () => {
    visit.value++;
  };
  const actions = () => {
    const address = webAddress(props.url);
    return (
      address && (
        <>
          {!props.secret && !isNative && (
            <a class={css.action} href={address} target="_blank" rel="noopener noreferrer" aria-label="在浏览器中打开">
              <Picture name="ic_open_outside" size={20} />
            </a>
          )}
          <button type="button" class={css.action} aria-label="刷新" onClick={reload}>
            <Picture name="ic_refresh" size={20} />
          </button>
        </>
      )
    );
  };
  return () => (
    <PageFrame title={props.title} background="var(--card)" v-slots={{ actions }}>
      <WebFrame key={visit.value} url={props.url} hiddenTop={props.hiddenTop} />
    </PageFrame>
  );
});
