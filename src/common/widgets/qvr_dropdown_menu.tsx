import { defineComponent, ref, Transition, type VNodeChild } from "vue";
import type { PictureName } from "#/resource/pictures";
import { Observed } from "#/utils/observed";
import { Picture } from "./picture";
import css from "./qvr_dropdown_menu.module.css";

/** Which item of a filter bar is open. The page makes one and gives it to the bar and to the panels. */
export class QVRDropdownMenuController extends Observed {
  openIndex = 0;
  isOpen = false;
  /** Where the panels start: the bar's lower edge. */
  panelTop = 0;

  show(index: number) {
    this.openIndex = index;
    this.isOpen = true;
  }
  hide() {
    this.isOpen = false;
  }
}

export interface QVRDropDownHeaderItem {
  title: string;
  /** In place of the arrow that tells whether the item is open. */
  icon?: PictureName;
}

/** The filter bar. A tap opens an item, or closes the one that is open. */
export const QVRDropDownHeader = defineComponent(
  (props: {
    controller: QVRDropdownMenuController;
    items: readonly QVRDropDownHeaderItem[];
    onItemTap?: (index: number) => unknown;
  }) => {
    const bar = ref<HTMLElement>();
    const tap = (index: number) => {
      const { controller } = props;
      controller.panelTop = bar.value!.offsetTop + bar.value!.offsetHeight;
      if (controller.isOpen && controller.openIndex === index) controller.hide();
      else controller.show(index);
      props.onItemTap?.(index);
    };
    return () => (
      <div ref={bar} class={css.bar}>
        {props.items.map(({ title, icon }, i) => {
          const open = props.controller.isOpen && props.controller.openIndex === i;
          return (
            <button key={i} type="button" class={css.item} aria-expanded={open} onClick={() => tap(i)}>
              <span class={css.title}>{title}</span>
              <Picture name={icon ?? (open ? "ic_order_drop_up" : "ic_order_drop_down")} size={14} />
            </button>
          );
        })}
      </div>
    );
  },
);

export interface QVRDropdownMenuBuilder {
  height: number;
  draw: () => VNodeChild;
}

/**
 * The dropdown panels of a filter bar, matched to its items by index; an item without a panel only reports its tap. Place this
 * after the list, as the last child of the positioned element that contains the bar. It covers everything below the bar.
 */
export const QVRDropDownMenu = defineComponent(
  (props: { controller: QVRDropdownMenuController; menus: readonly QVRDropdownMenuBuilder[] }) => () => {
    const { controller } = props;
    const menu = props.menus[controller.openIndex];
    return (
      <Transition name="drop">
        {controller.isOpen && menu && (
          <div class={css.layer} style={{ top: `${controller.panelTop}px` }}>
            <div class={css.mask} onClick={() => controller.hide()} />
            <div key={controller.openIndex} class={css.panel} style={{ height: `${menu.height}px` }}>
              {menu.draw()}
            </div>
          </div>
        )}
      </Transition>
    );
  },
);
