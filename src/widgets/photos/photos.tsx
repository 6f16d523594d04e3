import { defineComponent, onUnmounted } from "vue";
import { NetImage } from "#/common/widgets/net_image";
import { Picture } from "#/common/widgets/picture";
import { toast } from "#/overlay/toast";
import { choosePhoto } from "#/platform/photo";
import css from "./photos.module.css";
import { uploadPhoto } from "./upload_photo";

const MOST_PHOTOS = 5;

interface PhotosProps {
  /** The addresses of the photos, in order. */
  value: string[] | null;
  onChange: (value: string[]) => void;
  /** If set, an empty list shows two buttons instead of the grid: "拍照", and one with this text that opens the gallery. */
  galleryTitle?: string;
  /** Lifts the limit of five photos. */
  unlimited?: boolean;
}
/** The photos of a record, each uploaded as it is added: `<Photos galleryTitle="上传图片" {...bind(goods, "images")} />`. */
export const Photos = defineComponent((props: PhotosProps) => {
  let isGone = false;
  onUnmounted(() => {
    isGone = true;
  });
  const photos = () => props.value ?? [];
  const add = async (camera: boolean) => {
    if (!props.unlimited && photos().length >= MOST_PHOTOS) return toast("最多添加五张图片", { centered: true });
    const photo = await choosePhoto({ camera });
    const address = photo && !isGone && (await uploadPhoto(photo));
    if (address) props.onChange([...photos(), address]);
  };
  const remove = (index: number) => props.onChange(photos().filter((_, i) => i !== index));

  const sources = () => (
    <div class={css.bar}>
      <button type="button" class={css.source} onClick={() => add(true)}>
        <Picture name="ic_camera" size={22} />
        拍照
      </button>
      <button type="button" class={css.source} onClick={() => add(false)}>
        <Picture name="ic_upload" size={22} />
        {props.galleryTitle}
      </button>
    </div>
  );
  const grid = () => (
    <ul class={css.grid}>
      {photos().map((address, i) => (
        <li key={i} class={css.tile}>
          <NetImage src={address} alt={`图片${i + 1}`} />
          {/* The key makes other buttons of those that move up, so that a double tap deletes one photo. */}
          <button
            key={photos().length}
            type="button"
            class={css.delete}
            aria-label={`删除图片${i + 1}`}
            onClick={() => remove(i)}
          >
            <Picture name="ic_close" size={14} />
          </button>
        </li>
      ))}
      <li class={css.tile}>
        <button type="button" class={css.add} onClick={() => add(false)}>
          <Picture name="ic_green_add" size={24} />
          添加
        </button>
      </li>
    </ul>
  );
  return () => (props.galleryTitle && photos().length === 0 ? sources() : grid());
});
