import { Loaded } from "#/common/loaded";
import type { Member } from "#/model/member/member_resp";
import { Observed } from "#/utils/observed";
import { isEmpty } from "#/utils/string_tool";
import * as MemberPresenter from "./member_presenter";

/** The first of two names that is not empty, or "". */
export const name = (first: string | null, second: string | null) => [first, second].find((one) => !isEmpty(one)) ?? "";

/** The member that a page was opened for: as handed over at first, then as last read from the backend. */
export class MemberState extends Observed {
  /** Only the detail page also names the card when it asks. */
  protected readonly asksByCard: boolean = false;

  private readonly fresh: Loaded<Member> = new Loaded(async () => {
    const { memberId, memberCardNo } = this.member;
    const reply = await MemberPresenter.queryMemberInfo(memberId, this.asksByCard ? memberCardNo : null);
    return reply && (reply.member ?? this.member);
  });

  constructor(private readonly given: Member) {
    super();
  }

  get member() {
    return this.fresh.value ?? this.given;
  }

  get name() {
    return name(this.member.memberName, this.member.nickName);
  }

  /** Gives null when the request failed; the member shown then stays. */
  reload() {
    return this.fresh.refresh();
  }
}
