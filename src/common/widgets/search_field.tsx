import { defineComponent, onMounted, ref } from "vue";
import { Picture } from "./picture";
import css from "./search_field.module.css";
import { useTyping } from "./typing";

/** A search input. The keyboard's search key closes it and calls `onSearch`. With `focused`, it takes the focus when it appears. */
export const SearchField = defineComponent(
  (props: {
    value: string;
    onChange: (text: string) => void;
    onSearch?: () => unknown;
    placeholder?: string;
    inputmode?: "text" | "numeric";
    maxlength?: number;
    focused?: boolean;
  }) => {
    const field = ref<HTMLInputElement>();
    onMounted(() => props.focused && field.value?.focus({ preventScroll: true }));
    const typing = useTyping(
      () => props.value,
      (typed) => props.onChange(typed),
    );
    const clear = () => {
      props.onChange("");
      field.value?.focus();
    };
    return () => {
      const { value, placeholder, inputmode } = props;
      return (
        <form
          class={css.field}
          onSubmit={(event) => {
            event.preventDefault();
            field.value?.blur(); // the keyboard would hide the results, and the next scan is the page's
            void props.onSearch?.();
          }}
        >
          <Picture name="ic_search" size={18} />
          <input
            ref={field}
            type="search"
            enterkeyhint="search"
            inputmode={inputmode}
            maxlength={props.maxlength}
            placeholder={placeholder}
            aria-label={placeholder}
            {...typing()}
          />
          {value !== "" && (
            <button type="button" class={css.clear} aria-label="清除" onClick={clear}>
              <Picture name="ic_attr_del" size={18} />
            </button>
          )}
        </form>
      );
    };
  },
);

/** Looks like a `SearchField`, and opens the page on which the search is typed. */
export const SearchButton = defineComponent((props: { text: string; onClick: () => unknown }) => () => (
  <button type="button" class={css.field} onClick={props.onClick}>
    <Picture name="ic_search" size={18} />
    {props.text}
  </button>
));
