import { defineComponent, h } from "vue";
import { PageFrame } from "#/common/widgets/page_frame";
import { page } from "#/router/page";
import { exhibits } from "./exhibits";
import css from "./showcase_page.module.css";

/** Every shared component in its states: all of them, or those whose name holds the text behind "#showcase/". */
export const ShowcasePage = page<{ wanted: string }>("ShowcasePage", ({ wanted }) => {
  const shown = exhibits
    .filter(({ name }) => name.includes(wanted))
    .map(({ name, show }) => ({ name, view: defineComponent(() => show()) }));
  return () => (
    <PageFrame title="组件">
      {shown.map(({ name, view }) => (
        <section key={name} class={css.exhibit} data-testid={name}>
          <h2 class={css.name}>{name}</h2>
          {h(view)}
        </section>
      ))}
    </PageFrame>
  );
});
