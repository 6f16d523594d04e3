import { defineComponent } from "vue";
import { Button } from "./button";
import css from "./load_failed.module.css";
import { Nothing } from "./nothing";

interface Props {
  text: string;
  /** A single line, for use beside content that has loaded. The line itself is the retry button, so its text should say so. */
  compact?: boolean;
  /** Light text, for a line on a strong colour. */
  onColor?: boolean;
  onRetry: () => unknown;
}

/** The error state of any failed load, with a retry button. */
export const LoadFailed = defineComponent((props: Props) => {
  const retry = () => props.onRetry();
  return () =>
    props.compact ? (
      <Button
        plain
        small
        look={props.onColor ? undefined : "second"}
        icon="ic_refresh"
        class={css.line}
        onClick={retry}
      >
        {props.text}
      </Button>
    ) : (
      <Nothing text={props.text} picture="icon_examine_fails_tips">
        <Button look="second" onClick={retry}>
          重试
        </Button>
      </Nothing>
    );
});
