/*
 * Wraps header fields passed as the default slot in a titled page with two buttons. 取消 may close
 * the page, while the other button only calls `onNext`, so moving on and any checks before it are
 * the caller's part.
 */
import { defineComponent } from "vue";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import type { Context } from "#/common/widgets/context";
import { PageFrame } from "#/common/widgets/page_frame";
import { usePage } from "#/router/page";
import { mayGiveUp } from "./line_actions";

/** The first of a document's two pages: its header fields, 取消, and the button that continues to its goods. */
export const HeadPage = defineComponent(
  (
    props: { title: string; button: string; cart: { isUnsaved: boolean }; onNext: () => unknown },
    { slots }: Context,
  ) => {
    const self = usePage();
    // The page closes only on a truthy answer from `mayGiveUp`, which gets the cart as it is at
    // the press.
    const cancel = async () => (await mayGiveUp(props.cart)) && self.close();
    const bottom = () => (
      <BottomBar>
        <Button look="second" onClick={cancel}>
          取消
        </Button>
        <Button onClick={props.onNext}>{props.button}</Button>
      </BottomBar>
    );
    return () => (
      <PageFrame title={props.title} v-slots={{ bottom }}>
        {slots.default?.()}
      </PageFrame>
    );
  },
);
