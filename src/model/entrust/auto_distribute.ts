import { openReply } from "#/model/base_resp";
import { type Field, list, part, record, text } from "#/model/record";
import { getTodayDate } from "#/utils/date_util";

/** "HH:mm" out of a time or a date with a time; "" where there is none. */
const timeOfDay: Field<string> = {
  read: (json, where) => /\d{1,2}:\d\d/.exec(text.read(json, where) ?? "")?.[0]?.padStart(5, "0") ?? "",
  write: (value) => value,
};

/** A time of every day during which a store runs unattended. */
export class AutoDistribute extends record({ startTime: timeOfDay, endTime: timeOfDay }) {
  /** The backend wants full dates. A slot includes the whole of its last minute. */
  toParams() {
    const today = getTodayDate();
    return { startTime: `${today} ${this.startTime}:00`, endTime: `${today} ${this.endTime}:59` };
  }
}

export class AutoDistributeListResp extends openReply({ result: list(part(() => AutoDistribute)) }) {}
