import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import type { PictureName } from "#/resource/pictures";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import css from "./dish_type_page.module.css";

const KINDS: { title: string; description: string; icon: PictureName; form: typeof Routes.dishesAddPage }[] = [
  { title: "普通菜", description: "固定价格的菜品", icon: "ic_dish_type_normal", form: Routes.dishesAddPage },
  {
    title: "套餐",
    description: "多个菜品组合，如：汉堡+薯条+可乐",
    icon: "ic_dish_type_package",
    form: Routes.dishesAddPackagePage,
  },
  {
    title: "称重菜",
    description: "按重量计价的菜品，如：鲶鱼35元/斤",
    icon: "ic_dish_type_weigh",
    form: Routes.dishesAddWeighPage,
  },
];

/** The kinds of new dishes. Each has a form, which opens again after 保存并继续添加. */
export const DishTypePage = page<StoreParams>("DishTypePage", ({ data = null }) => {
  const create = async (form: typeof Routes.dishesAddPage) => {
    while ((await Application.pushForResult(form, { data })) === "again");
  };
  return () => (
    <PageFrame title="新建菜品">
      <p class={css.question}>请选择新建的菜品类型</p>
      {KINDS.map(({ title, description, icon, form }) => (
        <button key={title} type="button" class={css.card} onClick={() => create(form)}>
          <Picture name={icon} size={48} />
          <span class={css.text}>
            <h2 class={css.title}>{title}</h2>
            <p class={css.description}>{description}</p>
          </span>
          <Picture name="ic_arrow_right" size={18} class={css.arrow} />
        </button>
      ))}
    </PageFrame>
  );
});
