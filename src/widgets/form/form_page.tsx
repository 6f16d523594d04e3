import { defineComponent } from "vue";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import type { Context } from "#/common/widgets/context";
import { PageFrame } from "#/common/widgets/page_frame";
import type { Entry } from "#/overlay/stack";
import { usePage } from "#/router/page";
import type { Outcome } from "#/services/lost_answer";
import css from "./form_page.module.css";

/**
 * A form page with one button. `onSave` is a `submitter` around `sendOrLookUp`; the page closes with true once it has saved. The
 * "head" slot is drawn above the rows.
 */
export const FormPage = defineComponent(
  (
    props: { title: string; button: string; onSave: () => Promise<Outcome<unknown> | undefined> },
    { slots }: Context<"default" | "head">,
  ) => {
    const self = usePage() as Entry<true>;
    const save = async () => {
      const outcome = await props.onSave();
      if (outcome?.state === "done") self.close(true);
    };
    const bottom = () => (
      <BottomBar>
        <Button onClick={save}>{props.button}</Button>
      </BottomBar>
    );
    return () => (
      <PageFrame title={props.title} v-slots={{ bottom }}>
        {slots.head?.()}
        <div class={css.rows}>{slots.default?.()}</div>
      </PageFrame>
    );
  },
);

/** Names the group of rows below it. */
export const FormHeading = defineComponent((props: { text: string }) => () => (
  <h2 class={css.heading}>{props.text}</h2>
));
