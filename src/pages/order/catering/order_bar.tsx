import { defineComponent } from "vue";
import { showLinePop } from "#/common/widgets/line_pop";
import { Picture } from "#/common/widgets/picture";
import type { MerchantList } from "#/model/merchant_list_resp";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import css from "./order_bar.module.css";
import { SOURCES, type Source } from "./sources";

/** In a page's bar: the source whose takeaway orders are shown, and a way to another. */
export const SourceButton = defineComponent((props: { source: Source; onChange: (source: Source) => unknown }) => {
  const choose = async ({ currentTarget }: MouseEvent) => {
    const chosen = await showLinePop(
      SOURCES.map(({ text }) => text),
      currentTarget as Element,
    );
    const source = chosen !== undefined && SOURCES[chosen];
    if (source) await props.onChange(source);
  };
  return () => (
    <button type="button" class={[css.button, css.source]} onClick={choose}>
      {props.source.text}
      <Picture name="ic_order_arrow_down" size={14} />
    </button>
  );
});

/** In a page's bar: the way to the search. */
export const SearchButton = defineComponent((props: { store: MerchantList | null }) => () => (
  <button
    type="button"
    class={css.button}
    aria-label="搜索订单"
    onClick={() => Application.push(Routes.orderSearchPage, { data: props.store })}
  >
    <Picture name="ic_order_search" size={22} />
  </button>
));
