import { defineComponent } from "vue";
import { Button } from "#/common/widgets/button";
import { showLinePop } from "#/common/widgets/line_pop";
import { Picture } from "#/common/widgets/picture";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import type { OrderList } from "./order_lists";
import { SOURCES, type Source } from "./sources";

/** For a title bar: shows and changes the source of the takeaway orders. */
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
    <Button plain small onClick={choose}>
      {props.source.text}
      <Picture name="ic_order_arrow_down" size={14} />
    </Button>
  );
});

/** For a title bar: opens the order search. Orders can be changed there, so the list below it is reloaded. */
export const SearchButton = defineComponent((props: { orders: OrderList }) => {
  const search = async () => {
    const { store, list } = props.orders;
    if (await Application.pushForResult(Routes.orderSearchPage, { data: store })) void list.reload();
  };
  return () => <Button plain icon="ic_order_search" aria-label="搜索订单" onClick={search} />;
});
