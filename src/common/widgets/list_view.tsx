import { defineComponent, onMounted, onUnmounted, ref, type VNodeChild, watch } from "vue";
import type { ListStatus, PagedList } from "#/common/paged_list";
import { Spinner } from "#/overlay/spinner";
import css from "./list_view.module.css";
import { Nothing } from "./nothing";
import { RefreshView } from "./refresh_view";

const FOOTER: Record<Exclude<ListStatus, "loading">, string> = {
  idle: "上拉加载",
  failed: "加载失败！点击重试！",
  end: "没有更多数据了!",
};

/** So many rows are drawn at a time: a page may bring a thousand, which would take a weak terminal seconds. */
const STEP = 50;

/**
 * A paged list: pulled down it starts anew, and it loads on until the screen is full and whenever its end comes near. Each row is a
 * component of its own, keyed by what tells rows apart; with `columns`, that many stand side by side.
 */
export const ListView = defineComponent(
  <T,>(props: {
    list: PagedList<T>;
    row: (item: T, index: number) => VNodeChild;
    /** Draws the rows together, where they need something around them. */
    rows?: (items: T[]) => VNodeChild;
    /** What a list without rows says. */
    empty: string | (() => VNodeChild);
    columns?: number;
  }) => {
    const scroller = ref<HTMLElement>();
    const footer = ref<HTMLElement>();
    const { list } = props;
    const drawn = ref(STEP);
    const isDrawn = () => drawn.value >= list.rows.length;
    const goOn = () => {
      if (isDrawn()) return list.loadMore();
      drawn.value += STEP;
    };
    let end: IntersectionObserver | undefined;
    // Whenever the list could go on, its end is looked at anew: still within reach of the screen, and it goes on.
    const watchEnd = () => {
      end?.disconnect();
      if ((list.status === "idle" || !isDrawn()) && footer.value) end?.observe(footer.value);
    };
    onMounted(() => {
      end = new IntersectionObserver(
        // A slow device hands over several at once: the last one tells where the end is now.
        (entries) => {
          if (entries[entries.length - 1]?.isIntersecting) void goOn();
        },
        { root: scroller.value, rootMargin: "0px 0px 100%" }, // a screen ahead
      );
      void list.refresh();
    });
    watch([() => list.status, () => list.rows, drawn], watchEnd, { flush: "post" });
    // A list that begins anew, under another filter for instance, is read from its top.
    watch(
      () => list.refreshes,
      () => {
        drawn.value = STEP;
        scroller.value?.scrollTo(0, 0);
      },
    );
    onUnmounted(() => end?.disconnect());

    const foot = () => (
      <button ref={footer} type="button" class={css.footer} onClick={goOn}>
        {list.status === "loading" ? <Spinner size={20} /> : FOOTER[isDrawn() ? list.status : "idle"]}
      </button>
    );
    const nothing = () => {
      const { empty } = props;
      return typeof empty === "string" ? <Nothing text={empty} /> : empty();
    };
    const rows = () => {
      const { row, columns } = props;
      const items = list.rows.slice(0, drawn.value);
      if (props.rows) return props.rows(items);
      const views = items.map(row);
      if (!columns) return views;
      return (
        <div class={css.grid} style={{ gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))` }}>
          {views}
        </div>
      );
    };
    return () => (
      <div ref={scroller} class={css.scroller}>
        <RefreshView onRefresh={() => list.refresh()}>
          {rows()}
          {list.status === "end" && list.rows.length === 0 ? nothing() : foot()}
        </RefreshView>
      </div>
    );
  },
);
