import type { GoodsAttr } from "#/model/dish/dish_goods_resp";
import { Observed } from "#/utils/observed";

/** The options of an attribute as tiles, plus the "add" tile, which can be dragged like the others but is never saved. */
export class AttributeTiles extends Observed {
  /** null: the tile that adds one. */
  tiles: (string | null)[];

  constructor(private readonly attr: GoodsAttr) {
    super();
    this.tiles = [...attr.valueList, null];
  }

  add(option: string) {
    if (option !== "") this.set([option, ...this.tiles]);
  }
  remove(index: number) {
    this.set(this.tiles.filter((_, i) => i !== index));
  }
  /** Puts the tiles in the order of these indexes. */
  sort(indexes: number[]) {
    this.set(indexes.map((i) => this.tiles[i]!));
  }

  private set(tiles: (string | null)[]) {
    this.tiles = tiles;
    this.attr.valueList = tiles.filter((tile) => tile !== null);
  }
}
