import { openReply } from "#/model/base_resp";
import { id, list, or, orBlank, part, type RecordClass, record, text } from "#/model/record";

const listOf = <C extends RecordClass>(type: () => C) => or(orBlank(list(part(type))), () => []);

/** A category of the online mall, of either level. */
export class GoodsCategoryBean extends record({ categoryName: text, categoryId: id }) {}

/** A category of the first level, with those of the second. */
export class GoodsCategoryGroup extends record({
  categoryName: text,
  categoryId: id,
  children: listOf(() => GoodsCategoryBean),
}) {}

/** All categories, or a list of the one that was added. */
export class GoodsCategoryResp extends openReply({ result: listOf(() => GoodsCategoryGroup) }) {}
