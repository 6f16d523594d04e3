import { defineComponent, ref, shallowRef, watch, watchPostEffect } from "vue";
import { showAgreeDialog } from "#/common/widgets/comm_dialog";
import { useTyping } from "#/common/widgets/typing";
import { toast } from "#/overlay/toast";
import { savePhoto } from "#/platform/photo_album";
import { readableAddress } from "#/platform/remote_picture";
import { BAND, drawPoster, HEIGHT, type PosterContent, SLOGAN_HINT, WIDTH } from "./draw_poster";
import css from "./poster.module.css";

export type { PosterContent };

const SLOGAN_LENGTH = 14;
const percent = (part: number, whole: number) => `${(100 * part) / whole}%`;
const BAND_PLACE = {
  left: percent(BAND.x, WIDTH),
  top: percent(BAND.y, HEIGHT),
  width: percent(BAND.width, WIDTH),
  height: percent(BAND.height, HEIGHT),
};

/** A preview of the poster that `savePoster` saves. The slogan is typed into `content.slogan`, so pass a reactive object. */
export const Poster = defineComponent((props: { content: PosterContent }) => {
  const canvas = ref<HTMLCanvasElement>();
  const picture = shallowRef<HTMLImageElement | null>(null);
  const typing = useTyping(
    () => props.content.slogan ?? "",
    (typed) => {
      props.content.slogan = typed;
    },
  );
  watch(
    () => addressOf(props.content),
    async (address) => {
      picture.value = null;
      // If the host does not allow CORS, load the image without it: it can then be shown, though not read back.
      const loaded = (await load(address, "anonymous")) ?? (await load(address, null));
      if (address === addressOf(props.content)) picture.value = loaded;
    },
    { immediate: true },
  );
  watchPostEffect(() => {
    if (canvas.value) drawPoster(canvas.value, props.content, { picture: picture.value, withSlogan: false });
  });

  return () => {
    const { content } = props;
    return (
      <div class={css.poster}>
        <canvas ref={canvas} class={css.canvas}>
          {[content.heading, content.line, content.note, content.call, content.footer].map(
            (text) => text && <p>{text}</p>,
          )}
        </canvas>
        {content.slogan !== undefined && (
          <input
            class={css.slogan}
            style={BAND_PLACE}
            maxlength={SLOGAN_LENGTH}
            placeholder={SLOGAN_HINT}
            {...typing()}
          />
        )}
      </div>
    );
  };
});

/** Saves a poster to the photo album as `name`, and shows whether that worked. `tellSaved` replaces the success dialog. */
export async function savePoster(content: PosterContent, name: string, tellSaved: () => unknown = showSaved) {
  if (await trySave(content, name)) await tellSaved();
  else toast("保存失败", { centered: true });
}

async function trySave(content: PosterContent, name: string) {
  const picture = await load(await readableAddress(addressOf(content)), "anonymous");
  const hasCode = "text" in content.code ? content.code.text !== "" : picture !== null;
  if (!hasCode) return false;
  try {
    await savePhoto(drawPoster(document.createElement("canvas"), content, { picture, withSlogan: true }), name);
    return true;
  } catch {
    return false; // the user has not allowed it, or the album is full
  }
}

const showSaved = () =>
  showAgreeDialog({
    title: "保存成功",
    content: "图片成功保存至相册",
    okButton: "知道了",
    cancelButton: null,
    canCancel: true,
  });

const addressOf = ({ code }: PosterContent) => ("picture" in code ? code.picture : "");

function load(address: string, crossOrigin: "anonymous" | null) {
  return new Promise<HTMLImageElement | null>((resolve) => {
    if (!address) return resolve(null);
    const image = new Image();
    image.crossOrigin = crossOrigin;
    image.onload = () => resolve(image);
    image.onerror = () => resolve(null);
    image.src = address;
  });
}
