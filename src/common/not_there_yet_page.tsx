import { page } from "#/router/page";
import css from "./not_there_yet_page.module.css";
import { PageFrame } from "./widgets/page_frame";
import { Picture } from "./widgets/picture";

/** Stands in for a screen that is still being built. */
export const NotThereYetPage = page("NotThereYetPage", () => () => (
  <PageFrame title="">
    <div class={css.note}>
      <Picture name="ic_not_there_yet" size={56} />
      <p>这个功能还在准备中，很快就来</p>
    </div>
  </PageFrame>
));
