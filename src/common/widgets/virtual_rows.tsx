import { Virtualizer, type VirtualizerHandle } from "virtua/vue";
import {
  cloneVNode,
  computed,
  defineComponent,
  isVNode,
  onMounted,
  onUnmounted,
  ref,
  shallowRef,
  type VNode,
  type VNodeChild,
  watch,
} from "vue";
import css from "./virtual_rows.module.css";

/** Groups consecutive rows under a heading, such as the orders of one day. */
export interface RowGroups<T> {
  of: (item: T) => string;
  heading: (group: string, first: T) => VNodeChild;
}

/** One virtualised line: a row, a row of grid cells, or the heading of the group that begins at `first`. */
interface Line {
  first: number;
  count: number;
  heading?: string;
}

/** A list of no more lines than this is drawn whole, so that the Tab key and a screen reader reach all of it. */
const FEW = 30;
/** Pixels that are drawn beyond the screen. */
const AHEAD = 400;

function linesOf<T>(items: readonly T[], columns: number, groups?: RowGroups<T>) {
  const lines: Line[] = [];
  let current: string | undefined;
  for (let first = 0, { length } = items; first < length; first++) {
    const group = groups?.of(items[first]!);
    if (group !== current) lines.push({ first, count: 0, heading: group });
    current = group;
    const line = lines[lines.length - 1];
    if (line && line.heading === undefined && line.count < columns) line.count++;
    else lines.push({ first, count: 1 });
  }
  return lines;
}

function scrollerOf(element: HTMLElement): HTMLElement {
  const parent = element.parentElement;
  if (!parent) return element;
  return /auto|scroll/.test(getComputedStyle(parent).overflowY) ? parent : scrollerOf(parent);
}

/** The element's offset from the top of the document, unaffected by scrolling and pull-to-refresh. */
const topOf = (element: HTMLElement | null): number =>
  element ? element.offsetTop + topOf(element.offsetParent as HTMLElement | null) : 0;

/**
 * Draws only the `items` near the screen. It can be placed anywhere inside a scrolling element, with other content above and below.
 * Rows may differ in height. Each needs a `key` and gets its own wrapper, so margins do not collapse and `:last-child` matches
 * every row. A row that leaves the screen is unmounted unless it has the focus, so store typed input in the item.
 */
export const VirtualRows = defineComponent(
  <T,>(props: {
    items: readonly T[];
    row: (item: T, index: number) => VNodeChild;
    /** The number of columns, to lay the rows out as a grid with `--gap` between cells. */
    columns?: number;
    groups?: RowGroups<T>;
    /** Gets the indexes of the first and the last item on screen, whenever they change. */
    onShow?: (first: number, last: number) => unknown;
  }) => {
    const root = ref<HTMLElement>();
    const handle = ref<VirtualizerHandle>();
    const scroller = shallowRef<HTMLElement>();
    /** The height of the content above the rows in the scrolling element. */
    const above = ref(0);
    const lines = computed(() => linesOf(props.items, props.columns ?? 1, props.groups));

    const measure = () => {
      if (root.value?.offsetParent && scroller.value) above.value = topOf(root.value) - topOf(scroller.value);
    };
    const resizes = new ResizeObserver(measure);
    onMounted(() => {
      scroller.value = scrollerOf(root.value!);
      // When content above the rows changes height, one of their ancestors is resized, so observe them all.
      for (let box = root.value!; box !== scroller.value; box = box.parentElement!) resizes.observe(box.parentElement!);
    });
    onUnmounted(() => resizes.disconnect());

    let shown = "";
    const report = () => {
      if (!handle.value || !props.onShow) return;
      const { scrollOffset, viewportSize, findItemIndex } = handle.value;
      const top = lines.value[findItemIndex(scrollOffset)];
      const bottom = lines.value[findItemIndex(scrollOffset + viewportSize)];
      if (!top || !bottom) return;
      const range = [top.first, bottom.first + Math.max(bottom.count - 1, 0)] as const;
      if (String(range) === shown) return;
      shown = String(range);
      void props.onShow(...range);
    };
    watch(lines, report, { flush: "post" });

    const focused = shallowRef<{ item: T | undefined; index: number }>();
    const kept = computed(() => {
      if (lines.value.length <= FEW) return lines.value.map((_, i) => i);
      if (!focused.value) return undefined;
      // The focused item's index may have changed, if rows were added or removed above it.
      const moved = props.items.indexOf(focused.value.item as T);
      const index = moved < 0 ? focused.value.index : moved;
      const at = lines.value.findIndex(({ first, count }) => index < first + count);
      return at < 0 ? undefined : [at];
    });
    const lineProps = ({ item: { first } }: { item: Line }) => ({
      // CSS containment snaps a box to whole pixels, which could make a row cover the divider above it.
      style: { contain: "none" },
      onFocusin: () => {
        focused.value = { item: props.items[first], index: first };
      },
    });

    // A reply may repeat an id, and Vue leaves a stale row behind when two share a key. Only the first row drawn keeps the key.
    const owners = new Map<unknown, number>();
    watch(lines, () => owners.clear());
    const withOwnKey = (view: VNode, index: number) => {
      if (view.key === null) return view;
      if (!owners.has(view.key)) owners.set(view.key, index);
      return owners.get(view.key) === index ? view : cloneVNode(view, { key: `repeat ${index}` });
    };

    const draw = ({ item: { first, count, heading } }: { item: Line }) => {
      const { items, row, columns, groups } = props;
      if (first >= items.length) return []; // the list has shrunk, and this line is about to go
      if (heading !== undefined) return [<div>{groups?.heading(heading, items[first]!)}</div>];
      const views = items.slice(first, first + count).map((item, i) => row(item, first + i));
      if (!columns) return isVNode(views[0]) ? [withOwnKey(views[0], first)] : [<div>{views}</div>];
      return [
        <div class={css.cells} style={{ gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))` }}>
          {views}
        </div>,
      ];
    };
    return () => (
      <div ref={root}>
        {scroller.value && (
          <Virtualizer
            ref={handle}
            class={css.rows}
            data={lines.value}
            scrollRef={scroller.value}
            startMargin={above.value}
            bufferSize={AHEAD}
            keepMounted={kept.value}
            itemProps={lineProps}
            onScroll={report}
            onScrollEnd={measure}
            onResize={report}
            v-slots={{ default: draw }}
          />
        )}
      </div>
    );
  },
);
