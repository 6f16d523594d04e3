import { defineComponent, ref, watch } from "vue";
import type { PictureName } from "#/resource/pictures";
import css from "./net_image.module.css";
import { Picture } from "./picture";

/** A picture from the backend, cut to a square; until it is there, and when there is none, one of the app's own. */
export const NetImage = defineComponent((props: { src: string | null; size: number; fallback?: PictureName }) => {
  const loaded = ref(false);
  watch(
    () => props.src,
    () => {
      loaded.value = false;
    },
  );
  return () => {
    const { src, size, fallback = "ic_goods" } = props;
    return (
      <span class={css.frame} style={{ width: `${size}px`, height: `${size}px` }}>
        {!loaded.value && <Picture name={fallback} size={size * 0.5} />}
        {src && (
          <img
            class={css.image}
            style={{ opacity: loaded.value ? 1 : 0 }}
            src={src}
            alt=""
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
