import { defineComponent, onMounted, onUnmounted, ref, type VNodeChild, watch } from "vue";
import type { ListStatus, PagedList } from "#/common/paged_list";
import { masked } from "#/overlay/loading_mask";
import { Spinner } from "#/overlay/spinner";
import type { Context } from "./context";
import css from "./list_view.module.css";
import { LoadFailed } from "./load_failed";
import { listenOn } from "./native_events";
import { Nothing } from "./nothing";
import { RefreshView } from "./refresh_view";
import { type RowGroups, VirtualRows } from "./virtual_rows";

const FOOTER: Record<Exclude<ListStatus, "loading">, string> = {
  idle: "上拉加载",
  failed: "加载失败！点击重试！",
  end: "没有更多数据了!",
};

/** The batch size for rows that are not virtualised: a page may bring a thousand, which would take a weak terminal seconds. */
const STEP = 50;

/**
 * A paged list with pull-to-refresh. It loads pages until the screen is full, and again whenever the end comes near. Only the rows
 * near the screen are drawn (see `VirtualRows`), so each must be a component with a `key`. The "header" slot scrolls with the rows.
 */
export const ListView = defineComponent(
  <T,>(
    props: {
      list: PagedList<T>;
      row: (item: T, index: number) => VNodeChild;
      /** Shown when the list is empty. */
      empty: string | (() => VNodeChild);
      /** The number of columns, to lay the rows out as a grid. */
      columns?: number;
      groups?: RowGroups<T>;
      /** Draws all rows together, without virtualising them. Use it only for draggable rows, or for a few rows in one card. */
      rows?: (items: T[]) => VNodeChild;
    },
    { slots }: Context<"header">,
  ) => {
    const scroller = ref<HTMLElement>();
    const body = ref<HTMLElement>();
    const footer = ref<HTMLElement>();
    const { list } = props;
    const drawn = ref(STEP);
    const isDrawn = () => !props.rows || drawn.value >= list.rows.length;
    const goOn = () => {
      if (isDrawn()) return list.loadMore();
      drawn.value += STEP;
    };
    let end: IntersectionObserver | undefined;
    let frame = 0;
    // Observe the footer afresh after each change, so that loading continues if it is still near the screen.
    const watchEnd = () => {
      end?.disconnect();
      cancelAnimationFrame(frame);
      if (list.status !== "idle" && isDrawn()) return;
      // Wait for the new rows to be measured, which takes a frame.
      frame = requestAnimationFrame(() => {
        frame = requestAnimationFrame(() => footer.value && end?.observe(footer.value));
      });
    };
    onMounted(() => {
      end = new IntersectionObserver(
        // A slow device delivers several entries at once: the last one tells where the end is now.
        (entries) => {
          if (entries[entries.length - 1]?.isIntersecting) void goOn();
        },
        { root: scroller.value, rootMargin: "0px 0px 100%" }, // a screen ahead
      );
      void list.reload({ fromTop: true });
    });
    watch([() => list.status, () => list.rows, drawn], watchEnd, { flush: "post" });
    // Scroll to the top when the list restarts, for instance after a filter has changed.
    watch(
      () => list.refreshes,
      () => {
        drawn.value = STEP;
        scroller.value?.scrollTo(0, 0);
      },
    );
    onUnmounted(() => {
      cancelAnimationFrame(frame);
      end?.disconnect();
    });

    const foot = () =>
      list.status === "failed" && isDrawn() ? (
        <LoadFailed
          text={FOOTER.failed}
          compact={list.rows.length > 0}
          class={list.rows.length > 0 && css.failed}
          onRetry={goOn}
        />
      ) : (
        <button ref={footer} type="button" class={css.footer} onClick={goOn}>
          {list.status === "loading"
            ? masked.value === 0 && <Spinner size={20} />
            : FOOTER[isDrawn() ? list.status : "idle"]}
        </button>
      );
    const nothing = () => {
      const { empty } = props;
      return typeof empty === "string" ? <Nothing text={empty} /> : empty();
    };
    const show = (first: number, last: number) => list.show(first, last);
    const rows = () => {
      const { row, columns, groups } = props;
      if (props.rows) return props.rows(list.rows.slice(0, drawn.value));
      return <VirtualRows items={list.rows} row={row} columns={columns} groups={groups} onShow={show} />;
    };
    // The CSS overlay blocks taps on outdated rows; this also blocks Enter on a focused button.
    listenOn(body, "click", (event) => list.isOutdated && event.stopPropagation(), { capture: true });
    return () => (
      <div ref={scroller} class={css.scroller}>
        <RefreshView onRefresh={() => list.reload({ fromTop: true })}>
          {slots.header?.()}
          <div ref={body} class={[css.rows, list.isOutdated && css.outdated]} aria-busy={list.isOutdated}>
            {rows()}
          </div>
          {list.status === "end" && list.rows.length === 0 ? nothing() : foot()}
        </RefreshView>
      </div>
    );
  },
);
