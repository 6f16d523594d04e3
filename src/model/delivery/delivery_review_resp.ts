/*
 * Reads delivery numbers with their dates from a "result" that is a bare list.
 */
import { openReply } from "#/model/base_resp";
import { list, part, record, text } from "#/model/record";

export class DeliveryReview extends record({ deliveryOrderNo: text, createDate: text }) {}

export class DeliveryReviewResp extends openReply({ result: list(part(() => DeliveryReview)) }) {}
