import { defineComponent } from "vue";
import { type CateringHomeDataState, PERIODS } from "./catering_home_data_state";
import css from "./catering_home_data_widget.module.css";

/** The figures block of the catering home. */
export const CateringHomeDataWidget = defineComponent((props: { state: CateringHomeDataState }) => () => {
  const { state } = props;
  return (
    <section class={css.figures}>
      {/* A long figure is set smaller, so that it stays on its line. */}
      <p class={css.main} style={{ fontSize: `${Math.min(47, 560 / state.received.length)}px` }} data-testid="received">
        {state.received}
      </p>
      <p class={css.caption}>实收统计（元/笔）</p>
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
            <dd class={value.length > 8 && css.long}>{value}</dd>
            <dt>{label}</dt>
          </div>
        ))}
      </dl>
    </section>
  );
});
