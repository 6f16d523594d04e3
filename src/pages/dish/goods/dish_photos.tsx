import { defineComponent } from "vue";
import { Picture } from "#/common/widgets/picture";
import { toast } from "#/overlay/toast";
import { choosePhoto, readPhoto } from "#/platform/photo";
import type { DishFormState } from "./dish_form_state";
import css from "./dish_photos.module.css";

const addPhoto = async (state: DishFormState, images: string[], camera = false) => {
  const picture = await readPhoto(await choosePhoto({ camera }));
  if (picture) await state.upload(picture, images);
  else toast("图片无法识别", { centered: true });
};

const PhotoGrid = defineComponent((props: { images: string[]; onAdd: () => unknown }) => () => (
  <ul class={css.grid}>
    {props.images.map((address, i) => (
      <li key={i} class={css.photo}>
        <Picture name="ic_goods" size={32} />
        <img src={address} alt={`图片${i + 1}`} />
        <button
          type="button"
          class={css.delete}
          aria-label={`删除图片${i + 1}`}
          onClick={() => props.images.splice(i, 1)}
        >
          <Picture name="ic_close" size={14} />
        </button>
      </li>
    ))}
    <li>
      <button type="button" class={css.add} onClick={props.onAdd}>
        <Picture name="ic_green_add" size={24} />
        添加
      </button>
    </li>
  </ul>
));

/** The photos of a dish; without any, the ways to the first one. */
export const DishPhotos = defineComponent((props: { state: DishFormState }) => {
  const { state } = props;
  const images = () => state.dish.goodsShow.goodsImgList;
  const take = () => addPhoto(state, images(), true);
  const choose = () => addPhoto(state, images());
  const add = () => state.hasRoomForPhotos() && choose();
  return () =>
    images().length > 0 ? (
      <PhotoGrid images={images()} onAdd={add} />
    ) : (
      <div class={css.bar}>
        <button type="button" class={css.source} onClick={take}>
          <Picture name="ic_camera" size={22} />
          拍照
        </button>
        <button type="button" class={css.source} onClick={choose}>
          <Picture name="ic_upload" size={22} />
          上传图片
        </button>
      </div>
    );
});

/** The pictures and the text that describe a dish. */
export const DishDetails = defineComponent((props: { state: DishFormState }) => {
  const { state } = props;
  const add = () => addPhoto(state, state.detailImages);
  const type = (event: Event) => {
    state.description = (event.target as HTMLTextAreaElement).value;
  };
  return () => (
    <div class={css.details}>
      <PhotoGrid images={state.detailImages} onAdd={add} />
      <textarea
        class={css.description}
        value={state.description}
        placeholder="请输入商品描述"
        aria-label="商品描述"
        onInput={type}
      />
    </div>
  );
});
