import { wholeList } from "#/common/base/page_readers";
import { PagedList } from "#/common/paged_list";
import { Observed } from "#/utils/observed";

/** A search by dish name. `find` resolves to null after a refusal. */
export class DishSearch<T> extends Observed {
  /** No request is sent before the first search. */
  started = false;
  readonly list: PagedList<T>;

  constructor(
    find: (name: string) => Promise<T[] | null>,
    public name = "",
  ) {
    super();
    this.list = new PagedList(async () => {
      const rows = await find(this.name);
      return rows && wholeList(rows);
    });
    this.started = name !== "";
  }

  async search() {
    if (this.started) await this.list.load();
    else this.started = true; // the list loads itself when it appears
  }
}
