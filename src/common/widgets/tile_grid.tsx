import { defineComponent } from "vue";
import type { PictureName } from "#/resource/pictures";
import { Picture } from "./picture";
import css from "./tile_grid.module.css";

export interface Tile {
  label: string;
  picture: PictureName;
}
/** Square tiles that lead somewhere, `columns` in a row. */
export const TileGrid = defineComponent(
  <T extends Tile>(props: { tiles: readonly T[]; onOpen: (tile: T) => unknown; columns: number; size: number }) =>
    () => (
      <ul class={css.tiles} style={{ gridTemplateColumns: `repeat(${props.columns}, minmax(0, 1fr))` }}>
        {props.tiles.map((tile) => (
          <li key={tile.label}>
            <button type="button" class={css.tile} onClick={() => props.onOpen(tile)}>
              <Picture name={tile.picture} size={props.size} />
              {tile.label}
            </button>
          </li>
        ))}
      </ul>
    ),
);
