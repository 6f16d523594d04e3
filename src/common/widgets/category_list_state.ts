import { markRaw } from "vue";
import { Loaded } from "#/common/loaded";
import { PagedList, type RowPage } from "#/common/paged_list";
import type { TreeNode } from "#/model/tree_node";
import { Observed } from "#/utils/observed";

type Nodes<C> = readonly TreeNode<C>[];

function find<C>(nodes: Nodes<C>, key: string): TreeNode<C> | undefined {
  for (const node of nodes) {
    const found = node.key === key ? node : find(node.children ?? [], key);
    if (found) return found;
  }
  return undefined;
}

/** A category tree and the rows of the selected category. The page supplies the functions that load both. */
export class CategoryListState<C, T> extends Observed {
  readonly nodes: Loaded<Nodes<C>>;
  /** Incremented for each new tree, so that the view selects its first category. */
  tree = 0;
  category: C | null = null;
  /** The rows of the selected category; null while none is selected. */
  list: PagedList<T> | null = null;
  /** Incremented for each new list, so that the view scrolls to its top. */
  visit = 0;
  /** The key of the selected category's node; "" while none is selected. */
  key = "";

  constructor(
    askTree: () => Promise<Nodes<C> | null>,
    private readonly askRows: (category: C, page: number) => Promise<RowPage<T> | null>,
    private readonly keyOf?: (row: T) => unknown,
  ) {
    super();
    this.nodes = new Loaded(async () => {
      const nodes = await askTree();
      return nodes && markRaw(nodes);
    });
  }

  /**
   * Loads the tree, and reloads the visible rows if their category still exists. Call it at the start and after changes.
   */
  async reload() {
    const nodes = await this.nodes.reload();
    if (!nodes) return this.nodes.status === "failed" ? this.restart() : undefined;
    const chosen = find(nodes, this.key);
    if (!chosen) return this.restart();
    this.category = chosen.data; // it may have another name now
    await this.list?.reload();
  }

  private restart() {
    this.tree++;
    this.key = "";
    this.category = null;
    this.list = null;
  }

  choose(category: C, key = this.key) {
    this.category = category;
    this.key = key;
    this.list = new PagedList((page) => this.askRows(category, page), this.keyOf);
    this.visit++;
  }

  /** Reloads the category from its first page, after the store or another filter has changed. */
  again() {
    if (this.category) this.choose(this.category);
  }
}
