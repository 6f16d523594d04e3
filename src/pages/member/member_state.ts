import { toRaw } from "vue";
import { Loaded } from "#/common/loaded";
import type { Member } from "#/model/member/member_resp";
import { Observed } from "#/utils/observed";
import { isEmpty } from "#/utils/string_tool";
import { balanceText } from "./member_parts";
import * as MemberPresenter from "./member_presenter";

/** The first of two names that is not empty, or "". */
export const name = (first: string | null, second: string | null) => [first, second].find((one) => !isEmpty(one)) ?? "";

/** The member that a page shows: first the one passed to it, then the latest from the backend. */
export class MemberState extends Observed {
  /** Whether the query also sends the card number. Only the detail page does. */
  protected readonly asksByCard: boolean = false;

  private readonly fresh: Loaded<Member> = new Loaded(async () => {
    const { memberId, memberCardNo } = this.member;
    const reply = await MemberPresenter.queryMemberInfo(memberId, this.asksByCard ? memberCardNo : null);
    return reply && (reply.member ?? (MemberPresenter.isUpToDate(toRaw(this.member)) ? this.member : null));
  });

  constructor(private lastKnown: Member) {
    super();
    if (MemberPresenter.isUpToDate(toRaw(lastKnown))) this.fresh.set(lastKnown);
  }

  /** The member's profile. Use `figure` for balances and points, which can be outdated here. */
  get member() {
    return this.fresh.value ?? this.lastKnown;
  }

  get name() {
    return name(this.member.memberName, this.member.nickName);
  }

  /** "--" from a change until the member has been read anew: an old balance would invite the same recharge again. */
  figure(of: (member: Member) => string | number | null) {
    const { value } = this.fresh;
    return value ? String(of(value) ?? 0) : "--";
  }

  get balance() {
    return this.figure(({ totalBalance }) => balanceText(totalBalance));
  }

  get points() {
    return this.figure(({ point }) => point);
  }

  /** Gives null when the request failed. */
  reload() {
    this.lastKnown = this.member;
    return this.fresh.reload();
  }
}
