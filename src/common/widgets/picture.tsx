import sprite, { tints } from "virtual:pictures";
import { defineComponent } from "vue";
import type { PictureName } from "#/resource/pictures";
import css from "./picture.module.css";

/** One of the app's pictures: an icon in the colour of the text around it, or a coloured tile. */
export const Picture = defineComponent((props: { name: PictureName; size: number }) => () => {
  const { name, size } = props;
  const tint = tints[name];
  const drawn = tint ? size * 0.56 : size;
  const svg = (
    <svg class={css.icon} width={drawn} height={drawn} aria-hidden="true">
      <use href={`${sprite}#${name}`} />
    </svg>
  );
  if (!tint) return svg;
  return (
    <span class={[css.tile, css[tint]]} style={{ width: `${size}px`, height: `${size}px` }}>
      {svg}
    </span>
  );
});
