import { openReply } from "#/model/base_resp";
import { int, or, orBlank, part, record, text } from "#/model/record";

export const CERTIFICATION = { none: -1, submitted: 0, approved: 1, rejected: 2 };

const words = or(text, "");

/** The bank account that a store has submitted for its withdrawals, and its review status. */
export class AuthenticationInfo extends record({
  status: or(int, CERTIFICATION.none),
  name: words,
  idCard: words,
  /** Handed out by the backend and sent back with a withdrawal. Never shown, stored or passed to another page. */
  withdrawPassword: words,
  contactPhone: words,
  bankName: words,
  bankBranchName: words,
  bankCode: words,
  bankCard: words,
  bankOpenName: words,
  bankProvince: words,
  bankCity: words,
  /** Why it was rejected. */
  remark: words,
}) {
  get isApproved() {
    return this.status === CERTIFICATION.approved;
  }

  /** Saving sends the whole region as the province and keeps the old city, so the province may already end with the city. */
  get region() {
    return this.bankProvince.endsWith(this.bankCity) ? this.bankProvince : `${this.bankProvince} ${this.bankCity}`;
  }

  withoutPassword() {
    return AuthenticationInfo.fromJson({ ...this.toJson(), withdrawPassword: undefined });
  }
}

export class AuthenticationResponse extends openReply({ result: orBlank(part(() => AuthenticationInfo)) }) {}
