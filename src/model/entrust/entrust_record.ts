import { openReply } from "#/model/base_resp";
import { type Field, id, list, or, part, real, record, text } from "#/model/record";
import { formatDateStr } from "#/utils/date_util";

/** "yyyy-MM-dd HH:mm:ss"; "" for what is no date. */
const dateTime: Field<string> = {
  read: (json, where) => formatDateStr(text.read(json, where)),
  write: (value) => value,
};

/** One period during which a store ran unattended. A running one has no end. */
export class EntrustRecord extends record({
  id,
  merchantCode: text,
  startTime: dateTime,
  endTime: dateTime,
  turnover: or(real, 0),
}) {}

export class EntrustRecordListResp extends openReply({ result: list(part(() => EntrustRecord)) }) {}
export class EntrustRecordResp extends openReply({ result: part(() => EntrustRecord) }) {}
