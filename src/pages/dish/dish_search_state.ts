import { wholeList } from "#/common/base/page_readers";
import { PagedList } from "#/common/paged_list";
import { Observed } from "#/utils/observed";

/** What is found by a dish's name. `find` answers null after a refusal. */
export class DishSearch<T> extends Observed {
  /** Nothing is asked for before the first search. */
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
    if (this.started) await this.list.restart();
    else this.started = true; // the list asks as it appears
  }
}
