import { defineComponent, type VNodeChild } from "vue";
import type { Loaded } from "#/common/loaded";
import { masked } from "#/overlay/loading_mask";
import { Spinner } from "#/overlay/spinner";
import { LoadFailed } from "./load_failed";
import css from "./loaded_view.module.css";

/** Draws a `Loaded`: a spinner, then the value, or a way to retry. It adds no element around what `draw` gives. */
export const LoadedView = defineComponent(
  <T,>(props: {
    loaded: Loaded<T>;
    /** The name used in the error text: "订单" gives "订单未能加载". */
    what: string;
    draw: (value: T) => VNodeChild;
    /** Replaces the default retry, `loaded.load()`. */
    onRetry?: () => unknown;
  }) => {
    const retry = () => (props.onRetry ? props.onRetry() : props.loaded.load());
    return () => {
      const { value, status } = props.loaded;
      if (value !== null) return props.draw(value);
      return status === "failed" ? (
        <LoadFailed text={`${props.what}未能加载`} onRetry={retry} />
      ) : (
        // The loading mask has a spinner of its own.
        <div class={css.loading} aria-busy="true">
          {masked.value === 0 && <Spinner size={24} />}
        </div>
      );
    };
  },
);
