import { openReply } from "#/model/base_resp";
import { id, int, list, or, part, record, sparse, text } from "#/model/record";

export class Brand extends record({ id, brandName: or(text, "") }) {}

/** A page of brands, and how many there are in all. */
export class Result extends record({ total: int, list: sparse(list(part(() => Brand))) }) {}

export class BrandResp extends openReply({ result: part(() => Result) }) {}
