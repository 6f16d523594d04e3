import { defineComponent, ref } from "vue";
import { AutoText } from "#/common/widgets/auto_text";
import { Button } from "#/common/widgets/button";
import { LoadFailed } from "#/common/widgets/load_failed";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import type { HomeDataState } from "./home_data_state";
import css from "./home_data_widget.module.css";

/** The card of today's figures, whose pages are swiped. */
export const HomeDataWidget = defineComponent((props: { state: HomeDataState }) => {
  const current = ref(0);
  const pages = ref<HTMLElement>();
  const follow = () => {
    if (!pages.value) return; // it scrolls on while its page goes
    const { scrollLeft, clientWidth } = pages.value;
    current.value = Math.round(scrollLeft / clientWidth);
  };
  const turnTo = (page: number) => pages.value?.scrollTo({ left: page * pages.value.clientWidth, behavior: "smooth" });
  const customise = async () => {
    if (await Application.pushForResult(Routes.homeEditPage)) await props.state.loadKeys();
  };

  return () => {
    const { state } = props;
    return (
      <section class={css.card}>
        <header class={css.header}>
          <h2 class={css.heading}>实时概况</h2>
          <Button
            plain
            icon={state.shown ? "ic_eye" : "ic_eye_close"}
            aria-label={state.shown ? "隐藏数据" : "显示数据"}
            onClick={() => state.toggleShown()}
          />
          <Button plain small icon="ic_edit" class={css.customise} onClick={customise}>
            自定义数据
          </Button>
        </header>
        <div ref={pages} class={css.pages} tabindex={0} onScroll={follow}>
          {state.pages.map((rows, i) => (
            <div key={i} class={css.page}>
              {rows
                .filter((row) => row.length > 0)
                .map((row, j) => (
                  <dl key={j} class={[css.row, i === 0 && j === 0 && css.fixed]}>
                    {row.map(({ label, value }) => (
                      <div key={label} class={css.figure}>
                        <dt>{label}</dt>
                        <dd>
                          <AutoText text={value} minSize={10} />
                        </dd>
                      </div>
                    ))}
                  </dl>
                ))}
            </div>
          ))}
        </div>
        {state.hasFailed && (
          <LoadFailed compact onColor text="数据未能加载，点此重试" class={css.retry} onRetry={() => state.refresh()} />
        )}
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
