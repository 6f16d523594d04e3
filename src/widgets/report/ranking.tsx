import { defineComponent } from "vue";
import css from "./ranking.module.css";

export interface Ranked {
  name: string;
  /** The columns to the right of the name. */
  values: string[];
  /** A fraction from 0 to 1, drawn as a bar below the row. */
  share?: number;
}

/** A bar filled from 0 to 1. */
export const ShareBar = defineComponent((props: { share: number; color?: string }) => () => (
  <div class={css.track}>
    <i style={{ width: `${Math.min(1, props.share) * 100}%`, background: props.color }} />
  </div>
));

const columns = (texts: readonly string[]) =>
  texts.map((text, i) => (
    <span key={i} class={css.value}>
      {text}
    </span>
  ));

/** The width of the last column in digits, plus one for the wide currency sign. All rows share it, so that the columns line up. */
const widthOfLast = (rows: readonly Ranked[]) =>
  1 + Math.max(0, ...rows.map(({ values }) => values[values.length - 1]?.length ?? 0));

/** A numbered ranking, with optional column headings. */
export const Ranking = defineComponent((props: { rows: readonly Ranked[]; headings?: readonly string[] }) => () => (
  <div class={props.headings && css.table} style={{ "--last": widthOfLast(props.rows) }}>
    {props.headings && (
      <div class={css.headings}>
        <span class={css.name}>{props.headings[0]}</span>
        {columns(props.headings.slice(1))}
      </div>
    )}
    <ol class={css.rows}>
      {props.rows.map(({ name, values, share }, i) => (
        <li key={i}>
          <span class={css.rank}>{i + 1}</span>
          <div class={css.entry}>
            <div class={css.texts}>
              <span class={css.name}>{name}</span>
              {columns(values)}
            </div>
            {share !== undefined && <ShareBar share={share} />}
          </div>
        </li>
      ))}
    </ol>
  </div>
));
