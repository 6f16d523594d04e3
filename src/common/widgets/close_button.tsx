import { defineComponent } from "vue";
import { usePage } from "#/router/page";
import css from "./close_button.module.css";
import { Picture } from "./picture";

/** The close button in the header of a sheet or dialog. It acts like the back key. */
export const CloseButton = defineComponent(() => {
  const self = usePage();
  return () => (
    <button type="button" class={css.close} aria-label="关闭" onClick={() => self.leave()}>
      <Picture name="ic_close" size={22} />
    </button>
  );
});
