import { defineComponent, onMounted, ref, type VNodeChild } from "vue";
import { Spinner } from "#/overlay/spinner";
import { open } from "#/overlay/stack";
import { guarded } from "#/utils/guarded";
import { FlatButton } from "./buttons";
import css from "./comm_dialog.module.css";
import { Picture } from "./picture";

interface Question {
  title?: string;
  content?: string | (() => VNodeChild);
  okButton?: string;
  /** null: there is only the one button. */
  cancelButton?: string | null;
  /** The back key and a tap beside the dialog close it, which answers undefined. */
  canCancel?: boolean;
}

/** Asks a question: true for the OK button, false for the other, undefined when it was closed without an answer. */
export function showAgreeDialog({
  title = "提示",
  content = "",
  okButton = "确定",
  cancelButton = "取消",
  canCancel = false,
}: Question): Promise<boolean | undefined> {
  const dialog = open<boolean>({
    look: "dialog",
    tapOutside: canCancel,
    backKey: canCancel,
    draw: () => (
      <div class={css.dialog}>
        <h2 class={css.title}>{title}</h2>
        <div class={css.content}>{typeof content === "string" ? content : content()}</div>
        <div class={css.buttons}>
          {cancelButton !== null && <FlatButton onClick={() => dialog.close(false)}>{cancelButton}</FlatButton>}
          <FlatButton class={css.ok} onClick={() => dialog.close(true)}>
            {okButton}
          </FlatButton>
        </div>
      </div>
    ),
  });
  return dialog.result;
}

/** Asks before something is done: true only when the user agrees. */
export const confirm = async (content: string, question: Question = {}) =>
  (await showAgreeDialog({ content, canCancel: true, ...question })) === true;

interface TextQuestion {
  title: string;
  placeholder: string;
  okButton?: string;
  /** False keeps the dialog open. */
  take: (text: string) => Promise<boolean>;
}
const TextDialog = defineComponent((props: TextQuestion & { onClose: () => void }) => {
  const field = ref<HTMLInputElement>();
  onMounted(() => field.value?.focus({ preventScroll: true }));
  const submit = guarded(async (event: Event) => {
    event.preventDefault();
    const text = field.value?.value.trim();
    if (text && (await props.take(text))) props.onClose();
  });
  return () => (
    <form class={css.dialog} onSubmit={submit}>
      <h2 class={css.title}>{props.title}</h2>
      <input ref={field} class={css.field} placeholder={props.placeholder} autocomplete="off" />
      <div class={css.buttons}>
        <FlatButton onClick={props.onClose}>取消</FlatButton>
        <FlatButton submit class={css.ok}>
          {props.okButton ?? "确定"}
        </FlatButton>
      </div>
    </form>
  );
});

/** Asks for a text, at least a letter long, and closes once `take` has accepted it. */
export function askText(question: TextQuestion) {
  const dialog = open({
    look: "dialog",
    tapOutside: false,
    draw: () => <TextDialog {...question} onClose={() => dialog.close()} />,
  });
}

/** Offers a list from the bottom edge: the index of the item that was tapped, or undefined. */
export function showBottomDialog(
  title: string,
  items: readonly string[],
  selected?: number,
): Promise<number | undefined> {
  const sheet = open<number>({
    look: "sheet",
    draw: () => (
      <>
        <h2 class={css.sheetTitle}>{title}</h2>
        <ul class={css.choices}>
          {items.map((item, i) => (
            <li key={i}>
              <button type="button" class={css.choice} aria-pressed={i === selected} onClick={() => sheet.close(i)}>
                {item}
                {i === selected && <Picture name="ic_check" size={20} />}
              </button>
            </li>
          ))}
        </ul>
      </>
    ),
  });
  return sheet.result;
}

/** A spinner over the dimmed page, until whoever opened it closes it. */
export const showLoadingDialog = ({ barrierDismissible = true } = {}) =>
  open({
    look: "dialog",
    tapOutside: barrierDismissible,
    draw: () => (
      <div class={css.loading} role="status" aria-label="加载中">
        <Spinner size={50} />
      </div>
    ),
  });
