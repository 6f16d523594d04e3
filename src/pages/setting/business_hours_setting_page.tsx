/*
 * Opens a sheet for editing business hours as entries of weekdays and time ranges.
 * `BusinessHoursState` holds a copy and enforces the rules, while this code draws it and
 * translates taps into its calls. A second, smaller chooser asks for the ends of a range. The
 * edited copy leaves the sheet only through the finish button, once the state finds it complete.
 */
import { reactive } from "vue";
import { bind } from "#/common/form";
import { Button } from "#/common/widgets/button";
import { showChooser } from "#/common/widgets/list_picker";
import { SheetFrame, showSheet } from "#/common/widgets/sheet";
import { type OpenTimes, Times } from "#/model/order_meal/store_config_resp";
import { getNowDateStrByFormat } from "#/utils/date_util";
import { TimeRow, WeekdayChips } from "#/widgets/hours/hours";
import { BusinessHoursState, rangeText, weekdaysOf } from "./business_hours";
import css from "./business_hours.module.css";

/** Asks for the two ends of a range. A new one runs from midnight until now. */
function showTimeRange(range?: Times) {
  const ends = reactive({
    startTime: range?.startTime ?? "00:00",
    endTime: range?.endTime ?? getNowDateStrByFormat("HH:mm"),
  });
  const draw = () => (
    <>
      <TimeRow label="开始时间" minuteStep={1} {...bind(ends, "startTime")} />
      <TimeRow label="结束时间" minuteStep={1} {...bind(ends, "endTime")} />
    </>
  );
  // Hands out a plain copy, so the result is no longer linked to the fields of the chooser.
  return showChooser("营业时段", draw, () => ({ ...ends }));
}

/** Edits business hours: the new entries, or undefined when the sheet was closed. */
export const showBusinessHours = (entries: OpenTimes[]) =>
  showSheet<OpenTimes[]>((sheet) => {
    const state = new BusinessHoursState(entries);

    const addRange = async (entry: OpenTimes) => {
      const ends = await showTimeRange();
      // Nothing is added when the chooser was closed. An overlapping range is refused by the state
      // with a message.
      if (ends) state.addRange(entry, new Times(ends));
    };
    // Closing the chooser gives undefined, which `Object.assign` ignores, so the range stays as it
    // was. Overlaps are not tested at this point but in `isComplete`.
    const editRange = async (range: Times) => Object.assign(range, await showTimeRange(range));

    /** The key makes other buttons of those that move up, so that a double tap deletes one entry. */
    const remove = (label: string, from: unknown[] | null, index: number) => (
      <Button
        key={from?.length}
        plain
        look="danger"
        icon="icon_delete"
        aria-label={label}
        onClick={() => from?.splice(index, 1)}
      />
    );
    const weekdays = (entry: OpenTimes) => {
      // The chips count Sunday as 7, the backend as 0.
      const chosen = weekdaysOf(entry).map((day) => day || 7);
      const toggle = (wanted: number[]) => {
        // The chips report the whole new selection, but the state toggles one day. The tapped day
        // is the one found in just one list: from [7, 1] to [7, 1, 3] it is 3, from [7, 1] to [1]
        // it is 7.
        const tapped = [...chosen, ...wanted].find((day) => chosen.includes(day) !== wanted.includes(day));
        // `% 7` turns Sunday's 7 back into 0 and leaves 1 to 6 alone. The truth test works because
        // a chip's day is not 0.
        if (tapped) state.toggleWeekday(entry, tapped % 7);
      };
      // The value comes from the entry, so a toggle that the state refuses leaves the selection as
      // it was.
      return <WeekdayChips value={chosen} onChange={toggle} />;
    };
    const block = (entry: OpenTimes, index: number) => (
      <section class={css.entry}>
        <div class={css.line}>
          <h2>营业日期</h2>
          {remove("删除营业日期", state.entries, index)}
        </div>
        {weekdays(entry)}
        <h2 class={css.line}>营业时段</h2>
        {entry.times?.map((range, i) => (
          <div class={css.line}>
            <button type="button" class={css.range} onClick={() => editRange(range)}>
              {rangeText(range)}
            </button>
            {remove(`删除${rangeText(range)}`, entry.times, i)}
          </div>
        ))}
        <Button small look="second" class={css.add} onClick={() => addRange(entry)}>
          新增时间
        </Button>
      </section>
    );
    // Entries can be added while fewer than seven days are taken over all entries, as a weekday
    // may belong to one entry only. Finishing with a fault shows its message and keeps the sheet
    // open.
    const bottom = () => (
      <>
        {state.checkSelectWeekCount() < 7 && (
          <Button look="second" onClick={() => state.addEntry()}>
            新增营业时间
          </Button>
        )}
        <Button onClick={() => state.isComplete() && sheet.close(state.entries)}>完成</Button>
      </>
    );

    return () => (
      <SheetFrame title="营业时间" tall v-slots={{ bottom }}>
        {state.entries.map(block)}
      </SheetFrame>
    );
  });
