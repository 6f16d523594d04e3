import { watch } from "vue";
import { stack } from "#/overlay/stack";
import { usePage } from "#/router/page";
import { changeCount } from "#/utils/changes";

/**
 * Reads these anew whenever the user comes back from another page and something has been changed since: `keepsFresh(orders, details)`
 * in a page's setup. Nothing that is being edited belongs here, since what was typed would be lost.
 */
export function keepsFresh(...sources: { reload(): unknown }[]) {
  const self = usePage();
  let readAt = changeCount();
  watch(
    () => stack.some((entry) => entry.isPage && entry.id > self.id),
    (isCovered) => {
      if (isCovered || readAt === changeCount()) return;
      readAt = changeCount();
      for (const source of sources) void source.reload();
    },
  );
}
