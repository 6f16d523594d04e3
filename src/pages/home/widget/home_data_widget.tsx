import { defineComponent, ref } from "vue";
import { Picture } from "#/common/widgets/picture";
import type { HomeDataState } from "./home_data_state";
import css from "./home_data_widget.module.css";

/** The card of today's figures, whose pages are swiped. */
export const HomeDataWidget = defineComponent((props: { state: HomeDataState }) => {
  const current = ref(0);
  const pages = ref<HTMLElement>();
  const follow = () => {
    const { scrollLeft, clientWidth } = pages.value!;
    current.value = Math.round(scrollLeft / clientWidth);
  };
  const turnTo = (page: number) => pages.value?.scrollTo({ left: page * pages.value.clientWidth, behavior: "smooth" });

  return () => {
    const { state } = props;
    return (
      <section class={css.card}>
        <h2 class={css.heading}>
          实时概况
          <button
            type="button"
            class={css.eye}
            aria-label={state.shown ? "隐藏数据" : "显示数据"}
            onClick={() => state.toggleShown()}
          >
            <Picture name={state.shown ? "ic_eye" : "ic_eye_close"} size={20} />
          </button>
        </h2>
        <div ref={pages} class={css.pages} onScroll={follow}>
          {state.pages.map((rows, i) => (
            <div key={i} class={css.page}>
              {rows.map((row, j) => (
                <dl key={j} class={css.row}>
                  {row.map(({ label, value }) => (
                    <div key={label} class={css.figure}>
                      <dt>{label}</dt>
                      {/* A long amount is set smaller: none may lose a digit. */}
                      <dd style={{ fontSize: `${Math.min(20, 146 / value.length)}px` }}>{value}</dd>
                    </div>
                  ))}
                </dl>
              ))}
            </div>
          ))}
        </div>
        {state.pages.length > 1 && (
          <div class={css.dots}>
            {state.pages.map((_, i) => (
              <button
                key={i}
                type="button"
                class={css.dot}
                aria-label={`第${i + 1}页`}
                aria-current={i === current.value}
                onClick={() => turnTo(i)}
              />
            ))}
          </div>
        )}
      </section>
    );
  };
});
