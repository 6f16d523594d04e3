/** The names of the weekdays 1 to 7. */
export const WEEKDAYS = [..."一二三四五六日"];

/** Weekdays in the order given: [3, 1] is "三、一". Numbers other than 1 to 7 are left out. */
export const obtainWeeksVal = (weeks: readonly number[]) => weeks.flatMap((day) => WEEKDAYS[day - 1] ?? []).join("、");
