import { openReply } from "#/model/base_resp";
import { text } from "#/model/record";

/** What the public goods library knows about a barcode. */
export class SelectGoodsBean extends openReply({
  /** The barcode. */
  productId: text,
  productName: text,
  productPrice: text,
  photoUrl: text,
}) {}
