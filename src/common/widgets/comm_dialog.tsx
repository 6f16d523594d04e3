import { onMounted, ref, type VNodeChild } from "vue";
import { Spinner } from "#/overlay/spinner";
import { open } from "#/overlay/stack";
import { toast } from "#/overlay/toast";
import { guarded } from "#/utils/guarded";
import { Button } from "./button";
import css from "./comm_dialog.module.css";
import { DialogFrame, showDialog } from "./dialog";
import { ListPicker } from "./list_picker";
import { SheetFrame, showSheet } from "./sheet";

interface AgreeOptions {
  title?: string;
  content?: string | (() => VNodeChild);
  okButton?: string;
  /** Styles the OK button as destructive, for actions that delete or discard. */
  danger?: boolean;
  /** Neither button is the main one, since only the user knows which answer is right. */
  undecided?: boolean;
  /** null: only the OK button is shown. */
  cancelButton?: string | null;
  /** Lets the back key or a tap outside close the dialog, which then resolves to undefined. */
  canCancel?: boolean;
  /** Adds a close button, for dialogs in which neither button cancels. */
  closable?: boolean;
}

/** Asks a question: true for the OK button, false for the other, undefined when it was closed without an answer. */
export function showAgreeDialog({
  title = "提示",
  content = "",
  okButton = "确定",
  danger = false,
  undecided = false,
  cancelButton = "取消",
  canCancel = false,
  closable = false,
}: AgreeOptions): Promise<boolean | undefined> {
  return showDialog<boolean>(
    (dialog) => {
      const buttons = () => (
        <>
          {cancelButton !== null && (
            <Button look="second" onClick={() => dialog.close(false)}>
              {cancelButton}
            </Button>
          )}
          <Button look={danger ? "danger" : undecided ? "second" : "main"} onClick={() => dialog.close(true)}>
            {okButton}
          </Button>
        </>
      );
      return () => (
        <DialogFrame title={title} closable={closable} v-slots={{ buttons }}>
          <div class={css.content}>{typeof content === "string" ? content : content()}</div>
        </DialogFrame>
      );
    },
    { tapOutside: canCancel, backKey: canCancel },
  );
}

/** Asks before something is done: true only when the user agrees. */
export const confirm = async (content: string, question: AgreeOptions = {}) =>
  (await showAgreeDialog({ content, canCancel: true, ...question })) === true;

interface TextQuestion {
  title: string;
  placeholder: string;
  okButton?: string;
  inputmode?: "numeric" | "decimal";
  maxlength?: number;
  /** Asks for a code: scanning one confirms the dialog. */
  isCode?: boolean;
  /** The toast shown when the user submits a blank text. */
  whenBlank?: string;
  /** False: only the buttons close the dialog. */
  backKey?: boolean;
  /** Called with the submitted text. Returning false keeps the dialog open. */
  take?: (text: string) => Promise<boolean> | boolean;
}

/** Asks for a text that is not blank, and closes once `take` has accepted it: the text, or undefined when it was cancelled. */
export function askText(question: TextQuestion) {
  const {
    title,
    placeholder,
    okButton = "确定",
    inputmode,
    maxlength,
    isCode,
    whenBlank,
    backKey = true,
    take,
  } = question;
  return showDialog<string>(
    (dialog) => {
      const field = ref<HTMLInputElement>();
      onMounted(() => field.value?.focus({ preventScroll: true }));
      const submit = guarded(async () => {
        const text = field.value?.value.trim();
        if (!text && whenBlank) toast(whenBlank, { centered: true });
        if (text && (!take || (await take(text)))) dialog.close(text);
      });
      const buttons = () => (
        <>
          <Button look="second" onClick={() => dialog.leave()}>
            取消
          </Button>
          <Button submit>{okButton}</Button>
        </>
      );
      return () => (
        <DialogFrame title={title} data-barcode={isCode} onSubmit={submit} v-slots={{ buttons }}>
          <input ref={field} class={css.field} {...{ placeholder, inputmode, maxlength }} autocomplete="off" />
        </DialogFrame>
      );
    },
    { tapOutside: false, backKey },
  );
}

/** Like `showListPicker`, but without 确定: the index of the item that was tapped, or undefined. */
export const showBottomDialog = (title: string, items: readonly string[], selected = -1) =>
  showSheet<number>((sheet) => () => (
    <SheetFrame title={title}>
      <ListPicker items={items.map((title) => ({ title }))} chosen={selected} onChoose={(i) => sheet.close(i)} />
    </SheetFrame>
  ));

/** A spinner over the dimmed page. The caller must close it. */
export const showLoadingDialog = ({ barrierDismissible = true } = {}) =>
  open({
    look: "dialog",
    name: "请稍候",
    tapOutside: barrierDismissible,
    draw: () => (
      <div class={css.loading} role="status" aria-label="加载中">
        <Spinner size={50} />
      </div>
    ),
  });
