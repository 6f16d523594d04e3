import { PagedList } from "#/common/paged_list";
import { ListView } from "#/common/widgets/list_view";
import { PageFrame } from "#/common/widgets/page_frame";
import { changeOf, type OrderDetails } from "#/model/member/member_record_resp";
import { Ledger, LedgerRow } from "#/pages/member/ledger";
import * as MemberPresenter from "#/pages/member/member_presenter";
import { MemberState } from "#/pages/member/member_state";
import { page } from "#/router/page";
import type { MemberParams } from "#/router/routes/member";
import { yMdHmsToDateStr } from "#/utils/date_util";
import { onLatePayment } from "./member_bill";

const row = (record: OrderDetails, i: number) => (
  <LedgerRow key={i} reason="储值金额" time={yMdHmsToDateStr(record.payTime)} change={changeOf(record)} />
);

/** The recharges and deductions of a member's balance. */
export const MemberRecordPage = page<MemberParams>("MemberRecordPage", ({ member }) => {
  const state = new MemberState(member);
  const records = new PagedList<OrderDetails>((at) => {
    if (at === 1) void state.reload(); // the balance above has to match the newest record
    return MemberPresenter.queryMemberBill(member.memberId, at);
  });
  onLatePayment(() => records.reload({ fromTop: true }));
  return () => (
    <PageFrame title="储值记录">
      <Ledger caption={`${state.name}的余额：`} total={state.balance}>
        <ListView list={records} row={row} empty="暂无储值记录" />
      </Ledger>
    </PageFrame>
  );
});
