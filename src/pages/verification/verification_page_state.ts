import { SIGN_IN_AGAIN, wasSignInRefused } from "#/api/network/network_helper";
import { toast } from "#/overlay/toast";
import { sendOrLookUp, tellUnknown } from "#/services/lost_answer";
import { holding } from "#/utils/guarded";
import { Observed } from "#/utils/observed";
import { pause } from "#/utils/pause";
import * as VerificationPresenter from "./verification_presenter";

/** The codes look alike: the clerk says which kind is scanned. */
export const KINDS = [
  { title: "卡券核销", writeOff: VerificationPresenter.couponWriteOff },
  { title: "自提核销", writeOff: VerificationPresenter.takeoutWriteOff },
];

interface WriteOff {
  code: string;
  /** As it was chosen when the code came. */
  kind: (typeof KINDS)[number];
}

/** How long a result can be read before the next code's turn, in ms. */
const PAUSE = 1000;

/** Writes off one code after the other. */
export class VerificationPageState extends Observed {
  kind = 0;
  /** The first is under way. */
  private codes: WriteOff[] = [];
  private last: Promise<unknown> = Promise.resolve();

  get waiting() {
    return this.codes.slice(1);
  }

  /** A code that is under way or waiting already is ignored. */
  take(code: string) {
    if (this.codes.some((one) => one.code === code)) return;
    const one = { code, kind: KINDS[this.kind]! };
    this.codes.push(one);
    const { last } = this;
    const work = holding(() => last.then(() => this.writeOff(one)).finally(() => this.codes.shift()));
    this.last = work.catch(() => {}); // an error is the caller's; the next code still gets its turn
    return work;
  }

  private async writeOff({ code, kind }: WriteOff) {
    const { state } = await sendOrLookUp({ what: null, send: () => kind.writeOff(code) });
    if (state === "unknown") await tellUnknown("核销");
    else toast(state === "done" ? "核销成功" : wasSignInRefused() ? SIGN_IN_AGAIN : "核销失败", { centered: true });
    if (this.waiting.length > 0) await pause(PAUSE);
  }
}
