import { defineComponent } from "vue";
import { AutoText } from "#/common/widgets/auto_text";
import { LoadFailed } from "#/common/widgets/load_failed";
import { type CateringHomeDataState, PERIODS } from "./catering_home_data_state";
import css from "./catering_home_data_widget.module.css";

/** The figures block of the catering home. */
export const CateringHomeDataWidget = defineComponent((props: { state: CateringHomeDataState }) => () => {
  const { state } = props;
  return (
    <section class={css.figures}>
      <p class={css.main} data-testid="received">
        <AutoText text={state.received} minSize={16} />
      </p>
      <p>实收统计（元/笔）</p>
      <div class={css.periods}>
        {PERIODS.map((period) => (
          <button
            key={period.label}
            type="button"
            class={css.period}
            aria-pressed={period.label === state.period.label}
            onClick={() => state.selectPeriod(period)}
          >
            <span>{period.label}</span>
          </button>
        ))}
      </div>
      <dl class={css.cards}>
        {state.cards.map(({ label, value }) => (
          <div key={label} class={css.card}>
            <dt>{label}</dt>
            <dd>
              <AutoText text={value} minSize={10} />
            </dd>
          </div>
        ))}
      </dl>
      {state.hasFailed && (
        <LoadFailed compact onColor text="数据未能加载，点此重试" class={css.retry} onRetry={() => state.refresh()} />
      )}
    </section>
  );
});
