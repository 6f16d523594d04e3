import type { Checks } from "#/common/form";
import { toast } from "#/overlay/toast";
import { Observed } from "#/utils/observed";

type RecordClass<T> = (new () => T) & { fromJson(json: unknown): unknown };
/** Copies, so that going back discards what was changed. */
export const copiesOf = <T extends { toJson(): unknown }>(type: RecordClass<T>, records: readonly T[] | null) =>
  (records ?? []).map((record) => type.fromJson(record.toJson()) as T);

export interface ListEditorRules<T> {
  blank: () => T;
  checks: (item: T, items: readonly T[]) => Checks;
}

/** A list whose items are made, filled in and deleted, each in a block of its own. */
export class ListEditorState<T extends object> extends Observed {
  /** Each item with a key that stays when others are deleted. */
  blocks: { key: number; item: T }[] = [];
  private lastKey = 0;

  constructor(
    items: readonly T[],
    private readonly rules: ListEditorRules<T>,
  ) {
    super();
    for (const item of items) this.add(item);
  }

  get items(): T[] {
    return this.blocks.map(({ item }) => item as T);
  }

  add(item = this.rules.blank()) {
    this.blocks.push({ key: ++this.lastKey, item });
  }
  remove(key: number) {
    this.blocks = this.blocks.filter((block) => block.key !== key);
  }

  /** Shows the first failing check of every item, one per line; true when all pass. `title` names the blocks. */
  check(title: string): boolean {
    const { items } = this;
    const lines = items.flatMap((item, i) => {
      const missing = this.rules.checks(item, items).find((check) => check !== false);
      return missing ? [items.length > 1 ? `${title}${i + 1}：${missing}` : missing] : [];
    });
    if (lines.length > 0) toast(lines.join("\n"), { centered: true });
    return lines.length === 0;
  }
}
