import { toast } from "#/overlay/toast";
import { Observed } from "#/utils/observed";

interface Store {
  query(): Promise<string[]>;
  replaceAll(keys: readonly string[]): Promise<void>;
}
/** A choice of codes in their order, as an editor changes it. Nothing is stored until it is saved. */
export class ShownState extends Observed {
  list: string[] = [];
  /** The stored choice has loaded; saving earlier would overwrite it. */
  ready = false;

  constructor(
    private readonly stored: Store,
    private readonly most: number,
  ) {
    super();
  }

  async start() {
    this.list = await this.stored.query();
    this.ready = true;
  }

  has(key: string) {
    return this.list.includes(key);
  }

  add(key: string) {
    if (this.list.length >= this.most) toast(`最多选择${this.most}个选项！`);
    else if (!this.has(key)) this.list = [...this.list, key];
  }

  remove(key: string) {
    this.list = this.list.filter((one) => one !== key);
  }

  sort(keys: string[]) {
    this.list = keys;
  }

  /** Saves all or nothing. False if it failed: the old choice is kept, and a toast has been shown. */
  async save() {
    try {
      await this.stored.replaceAll(this.list);
      return true;
    } catch {
      toast("保存失败，请重试");
      return false;
    }
  }
}
