import { defineComponent } from "vue";
import { CameraView } from "#/common/widgets/camera_view";
import type { Context } from "#/common/widgets/context";
import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import { toast } from "#/overlay/toast";
import type { PictureName } from "#/resource/pictures";
import { speak } from "#/services/tts/tts_manager";
import { guarded } from "#/utils/guarded";
import { isEmpty } from "#/utils/string_tool";
import css from "./write_off_scanner.module.css";

/** What the clerk also hears, who looks at the guest. */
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
/** A scanner for coupons, one at a time, with the way to those of the other kind below the picture. */
export const WriteOffScanner = defineComponent(
  (
    props: {
      title: string;
      backText: string;
      onBack: () => unknown;
      onCode: (code: string) => Promise<unknown>;
      other: Way;
    },
    { slots }: Context<"actions">,
  ) => {
    const take = guarded(async (code: string) => {
      if (isEmpty(code)) announce("扫描失败,请重新扫描");
      else await props.onCode(code);
    });
    return () => {
      const { title, backText, onBack, other } = props;
      return (
        <PageFrame
          title={title}
          backText={backText}
          onBack={onBack}
          background="#17191c"
          onColor
          v-slots={{
            actions: slots.actions,
            default: () => (
              <CameraView onCode={take} placeholder="也可以手动输入券码">
                <button type="button" class={css.other} onClick={other.onClick}>
                  <Picture name={other.picture} size={36} />
                  <span class={css.text}>
                    <strong>{other.title}</strong>
                    <span>{other.tips}</span>
                  </span>
                  <Picture name="ic_arrow_right" size={20} />
                </button>
              </CameraView>
            ),
          }}
        />
      );
    };
  },
);
