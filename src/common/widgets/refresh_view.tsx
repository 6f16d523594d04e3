import { PullRefresh } from "vant/es/pull-refresh";
import { defineComponent, ref } from "vue";
import "vant/es/pull-refresh/style/index";
import { Spinner } from "#/overlay/spinner";
import type { Context } from "./context";
import { Picture } from "./picture";
import css from "./refresh_view.module.css";

/** Content with pull to refresh. The pull ends when the promise of `onRefresh` settles. */
export const RefreshView = defineComponent((props: { onRefresh: () => unknown }, { slots }: Context) => {
  const refreshing = ref(false);
  const refresh = async () => {
    try {
      await props.onRefresh();
    } finally {
      refreshing.value = false;
    }
  };
  const drop = ({ distance }: { distance: number }) => (
    <div class={css.drop} style={{ transform: `rotate(${distance * 4}deg)` }}>
      <Picture name="ic_refresh" size={16} />
    </div>
  );
  return () => (
    <PullRefresh
      class={css.view}
      modelValue={refreshing.value}
      onUpdate:modelValue={(value: boolean) => {
        refreshing.value = value;
      }}
      headHeight={60}
      successDuration={600}
      onRefresh={refresh}
      v-slots={{
        default: slots.default,
        pulling: drop,
        loosing: drop,
        loading: () => (
          <div class={css.busy}>
            <Spinner size={24} />
          </div>
        ),
        success: () => (
          <div class={css.drop}>
            <Picture name="ic_check" size={16} />
          </div>
        ),
      }}
    />
  );
});
