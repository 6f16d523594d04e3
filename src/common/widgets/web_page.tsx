import { defineComponent, ref } from "vue";
import { hasChannel } from "#/platform/device";
import { webAddress } from "#/utils/web_address";
import { Button } from "./button";
import { PageFrame } from "./page_frame";
import { Picture } from "./picture";
import { WebFrame } from "./web_frame";
import css from "./web_page.module.css";

interface Props {
  url: string;
  title: string;
  /** The height of the page's own header, which the title bar replaces. */
  hiddenTop?: number;
  /** The URL contains a token, so the page is not cached and cannot be opened in the browser. */
  secret?: boolean;
}
/** A web page under the app's title bar. Some sites refuse to load in an iframe, so a button can open them in the browser. */
export const WebPage = defineComponent((props: Props) => {
  const reloads = ref(0);
  const reload = () => {
    reloads.value++;
  };
  const actions = () => {
    const address = webAddress(props.url);
    return (
      address && (
        <>
          {!props.secret && !hasChannel("web_view") && (
            <a class={css.action} href={address} target="_blank" rel="noopener noreferrer" aria-label="在浏览器中打开">
              <Picture name="ic_open_outside" size={22} />
            </a>
          )}
          <Button plain icon="ic_refresh" aria-label="刷新" onClick={reload} />
        </>
      )
    );
  };
  return () => (
    <PageFrame title={props.title} background="var(--card)" v-slots={{ actions }}>
      <WebFrame reloads={reloads.value} noCache={props.secret} url={props.url} hiddenTop={props.hiddenTop} />
    </PageFrame>
  );
});
