import { computed, ref, watch } from "vue";
import { stack } from "#/overlay/stack";
import { usePage } from "#/router/page";
import { changeCount } from "#/utils/changes";
import { daysBefore, getTodayDate } from "#/utils/date_util";

interface Source {
  reload(): unknown;
}

/**
 * Reads these anew whenever the user comes back from another page and something has been changed since: `keepsFresh(orders, details)`
 * in a page's setup. Nothing that is being edited belongs here, since what was typed would be lost.
 */
export const keepsFresh = (...sources: Source[]) => readAnewAfter(changeCount, sources);

/** Reads figures of the present day anew once it is over: at midnight, or when the user comes back to the page or to the app. */
export function keepsToday(...sources: Source[]) {
  if (!timer) {
    document.addEventListener("visibilitychange", lookAtClock);
    lookAtClock();
  }
  readAnewAfter(today, sources);
}

function readAnewAfter(version: () => unknown, sources: Source[]) {
  const self = usePage();
  const isCovered = computed(() => stack.some((entry) => entry.isPage && entry.id > self.id));
  let readAt = version();
  watch(
    () => (isCovered.value ? readAt : version()),
    (now) => {
      readAt = now;
      for (const source of sources) void source.reload();
    },
  );
}

const seenDay = ref(getTodayDate());

/** "yyyy-MM-dd". On a page that `keepsToday`, a view that reads it is redrawn when the day changes. */
export const today = () => seenDay.value && getTodayDate();

/** Timers stand still while a device sleeps, so the clock is looked at this often, in ms. */
const SLEPT = 600_000;
let timer: ReturnType<typeof setTimeout> | undefined;

/** One timer serves the whole app, and none runs while it is out of sight. */
function lookAtClock() {
  clearTimeout(timer);
  if (document.hidden) return;
  seenDay.value = getTodayDate();
  timer = setTimeout(lookAtClock, Math.min(SLEPT, daysBefore(-1).getTime() - Date.now()));
}
