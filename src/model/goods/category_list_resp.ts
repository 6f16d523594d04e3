import { openReply } from "#/model/base_resp";
import { type Field, id, list, part, record, sparse, text } from "#/model/record";

const categories: Field<Category[] | null> = sparse(list(part(() => Category)));

/** A category of the shop's goods, with those below it to any depth. */
export class Category extends record({
  categoryId: id,
  parentCategoryId: id,
  categoryName: text,
  children: categories,
}) {}

export class CategoryResp extends openReply({ result: categories }) {}
