import { cateringReply } from "./base_resp";
import { part, record, text } from "./record";

class UploadedImg extends record({ url: text }) {}

/** Where an uploaded picture is kept. */
export class UploadImgResp extends cateringReply({ data: part(() => UploadedImg) }) {}
