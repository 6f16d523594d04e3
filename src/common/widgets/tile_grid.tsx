import { defineComponent } from "vue";
import type { PictureName } from "#/resource/pictures";
import { Picture } from "./picture";
import css from "./tile_grid.module.css";

export interface Tile {
  label: string;
  picture: PictureName;
  /** Set while the tiles are being edited: true shows a tick in the corner, false a plus. */
  chosen?: boolean | undefined;
}
/** A grid of navigation tiles, with four columns by default. */
export const TileGrid = defineComponent(
  <T extends Tile>(props: { tiles: readonly T[]; onOpen: (tile: T) => unknown; columns?: number }) =>
    () => (
      <ul class={css.tiles} style={{ gridTemplateColumns: `repeat(${props.columns ?? 4}, minmax(0, 1fr))` }}>
        {props.tiles.map((tile) => (
          <li key={tile.label}>
            <button type="button" class={css.tile} aria-pressed={tile.chosen} onClick={() => props.onOpen(tile)}>
              <Picture name={tile.picture} size={40} />
              {tile.label}
              {tile.chosen !== undefined && (
                <Picture name={tile.chosen ? "ic_check" : "ic_green_add"} size={18} class={css.badge} />
              )}
            </button>
          </li>
        ))}
      </ul>
    ),
);
