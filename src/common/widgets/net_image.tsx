import { defineComponent, ref, watch } from "vue";
import type { PictureName } from "#/resource/pictures";
import css from "./net_image.module.css";
import { Picture } from "./picture";

interface NetImageProps {
  src: string | null;
  /** Without it, the picture fills its positioned parent. */
  size?: number;
  /** The placeholder; by default the one for goods. */
  fallback?: PictureName;
  alt?: string;
}
/** A picture from the backend, cropped to a square. A placeholder shows while it loads, when it fails to, and when there is none. */
export const NetImage = defineComponent((props: NetImageProps) => {
  const loaded = ref(false);
  watch(
    () => props.src,
    () => {
      loaded.value = false;
    },
  );
  return () => {
    const { src, size, fallback = "ic_goods", alt = "" } = props;
    return (
      <span
        class={[css.frame, !size && css.filling, fallback === "ic_goods" && !loaded.value && css.goods]}
        style={size ? { width: `${size}px`, height: `${size}px` } : undefined}
      >
        {!loaded.value && <Picture name={fallback} size={size ? size / 2 : 32} />}
        {src && (
          <img
            class={css.image}
            style={{ opacity: loaded.value ? 1 : 0 }}
            src={src}
            alt={alt}
            loading="lazy"
            onLoad={() => {
              loaded.value = true;
            }}
          />
        )}
      </span>
    );
  };
});
