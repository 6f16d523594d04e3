/*
 * Wraps CodeScanner for coupon codes. Each code it reports passes one check, which announces an
 * empty one and hands the rest to the caller's onCode. The caller also describes the button in the
 * default slot and may fill the scanner's actions slot.
 */
import { defineComponent } from "vue";
import type { Context } from "#/common/widgets/context";
import { Picture } from "#/common/widgets/picture";
import { toast } from "#/overlay/toast";
import type { PictureName } from "#/resource/pictures";
import { speak } from "#/services/tts/tts_manager";
import { isEmpty } from "#/utils/string_tool";
import { CodeScanner } from "#/widgets/scan/code_scanner";
import css from "./write_off_scanner.module.css";

/** Shown and spoken: the clerk is looking at the guest, not at the screen. */
export function announce(text: string) {
  speak(text);
  toast(text, { centered: true });
}

interface Way {
  picture: PictureName;
  title: string;
  tips: string;
  onClick: () => unknown;
}
/** A scanner for coupons, one at a time, with a button below the picture that switches to the other kind. */
export const WriteOffScanner = defineComponent(
  (
    props: {
      title: string;
      backText: string;
      onCode: (code: string) => Promise<unknown>;
      other: Way;
    },
    { slots }: Context<"actions">,
  ) => {
    // An empty code stops here with a spoken hint and never reaches onCode. Otherwise the promise
    // of onCode is returned, so CodeScanner can see how it ends.
    const take = (code: string) => (isEmpty(code) ? announce("扫描失败,请重新扫描") : props.onCode(code));
    return () => {
      // Props are read inside the render function so that changed ones are drawn again; taken
      // apart in the setup, they would keep their first values.
      const { title, backText, other } = props;
      return (
        <CodeScanner
          title={title}
          backText={backText}
          placeholder="也可以手动输入券码"
          onCode={take}
          v-slots={{
            actions: slots.actions,
            default: () => (
              <button type="button" class={css.other} onClick={other.onClick}>
                <Picture name={other.picture} size={36} />
                <span class={css.text}>
                  <strong>{other.title}</strong>
                  <span>{other.tips}</span>
                </span>
                <Picture name="ic_arrow_right" size={20} />
              </button>
            ),
          }}
        />
      );
    };
  },
);
