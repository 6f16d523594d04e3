import { cateringReply } from "#/model/base_resp";
import { any, type Field, id, int, list, part, record, sparse, text } from "#/model/record";

export class Label extends record({
  label_id: id,
  label_name: text,
  label_json: text,
  label_bg_color: text,
  label_font_color: text,
}) {}

export class Show extends record({ desc: text, label: sparse(part(() => Label)), icon: text, banner: text }) {}

export class Limit extends record({ single_status: int, need_status: int, queue_status: int }) {}

export class Sales extends record({
  sales_type: list(text),
  sales_time_status: int,
  sales_date: text,
  sales_time: text,
}) {}

export class Top extends record({ top_time_status: int, top_date: text, top_time: text }) {}

const categories: Field<CategoryModel[] | null> = list(part(() => CategoryModel));

/** A dish category with those below it. The parts that the app does not look into go back to the backend as they came. */
export class CategoryModel extends record({
  id,
  merchant_code: text,
  name: text,
  code: any,
  status: int,
  type: int,
  /** 0 for a first-level category. */
  parent_id: id,
  goods_cnt: int,
  show: sparse(part(() => Show)),
  limit: sparse(part(() => Limit)),
  sales: sparse(part(() => Sales)),
  top: sparse(part(() => Top)),
  create_time: text,
  create_employee_name: text,
  update_time: text,
  update_employee_id: id,
  update_employee_name: text,
  children_category: sparse(categories),
  create_employee_id: id,
  msg: text,
}) {
  /** The category manager shows what is below it. */
  expanded = false;
}

export class DishCategoryResp extends cateringReply({ data: categories }) {}

/** A single category. */
export class DishCategoryInfoResp extends cateringReply({ data: part(() => CategoryModel) }) {}
