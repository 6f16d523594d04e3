import Sortable from "sortablejs";
import { defineComponent, onMounted, onUnmounted, ref, type VNodeChild } from "vue";
import css from "./drag_list.module.css";

interface Props {
  /** The items' keys, in order. */
  keys: readonly string[];
  item: (key: string) => VNodeChild;
  /** Receives the new order after a drop. The parent must store it and pass it back as `keys`. */
  onSort: (keys: string[]) => void;
  /** Swaps the dragged item with the one it is dropped on. By default the items between them shift along. */
  exchange?: boolean;
  /** Milliseconds that an item is held until it can be dragged. */
  hold?: number;
}
/** A list or grid that is reordered by dragging. The parent supplies the layout through a class. */
export const DragList = defineComponent((props: Props) => {
  const list = ref<HTMLElement>();
  let sortable: Sortable | undefined;
  let target: Element | undefined;
  let held = false;
  const mark = (element?: Element) => {
    target?.classList.remove(css.target!);
    target = element;
    target?.classList.add(css.target!);
  };
  const exchanged = (keys: string[], one: string, other: string) =>
    keys.map((key) => (key === one ? other : key === other ? one : key));

  onMounted(() => {
    let before: string[] = [];
    sortable = Sortable.create(list.value!, {
      animation: 150,
      delay: props.hold ?? 0,
      ghostClass: css.place,
      // The fallback behaves the same for touch and mouse. Its clone goes on the body, because the app's frame offsets fixed
      // elements.
      forceFallback: true,
      fallbackOnBody: true,
      fallbackTolerance: 4,
      onChoose: () => {
        held = true;
      },
      onUnchoose: () => {
        held = false;
      },
      onStart: () => {
        before = sortable!.toArray();
      },
      onMove: ({ related }) => {
        if (!props.exchange) return true;
        mark(related);
        return false;
      },
      onEnd: ({ item, originalEvent }: Sortable.SortableEvent & { originalEvent?: Event }) => {
        mark();
        const droppedOn = props.exchange && itemAt(originalEvent);
        const after = droppedOn ? exchanged(before, item.dataset.id!, droppedOn) : sortable!.toArray();
        sortable!.sort(before); // undo the library's DOM move: the order comes from `keys` alone
        if (after.some((key, i) => key !== before[i])) props.onSort(after);
        // The library swallows the click that may follow a drop. Where none follows, it would swallow the next tap, so a click is dispatched for it.
        setTimeout(() => document.dispatchEvent(new Event("click")));
      },
    });
  });
  onUnmounted(() => sortable?.destroy());

  /** The item under the finger or the mouse. */
  const itemAt = (event?: Event) => {
    const { clientX, clientY } = (event as TouchEvent).changedTouches?.[0] ?? (event as MouseEvent);
    const item = document.elementFromPoint(clientX, clientY)?.closest<HTMLElement>("[data-id]");
    return item && list.value!.contains(item) ? item.dataset.id : undefined;
  };

  /** Keeps a drag from being taken for a pull to refresh. */
  const keepMove = (event: TouchEvent) => {
    if (!held) return;
    event.preventDefault();
    event.stopPropagation();
  };

  return () => (
    <ul ref={list} onTouchmove={keepMove}>
      {props.keys.map((key) => (
        <li key={key} data-id={key} class={css.item}>
          {props.item(key)}
        </li>
      ))}
    </ul>
  );
});
