import { PagedList } from "#/common/paged_list";
import { ListView } from "#/common/widgets/list_view";
import { PageFrame } from "#/common/widgets/page_frame";
import { type Points, reasonOf, signedChangeOf } from "#/model/member/member_point_resp";
import { Ledger, LedgerRow } from "#/pages/member/ledger";
import * as MemberPresenter from "#/pages/member/member_presenter";
import { MemberState } from "#/pages/member/member_state";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import type { MemberParams } from "#/router/routes/member";

// A change has no id, and two may be equal in everything: rows are keyed by their index.
const row = (change: Points, i: number) => (
  <LedgerRow
    key={i}
    reason={reasonOf(change)}
    time={change.recordDate}
    change={signedChangeOf(change)}
    onClick={() => Application.push(Routes.memberPointDetail, { Points: change })}
  />
);

export const MemberPointRecordPage = page<MemberParams>("MemberPointRecordPage", ({ member }) => {
  const state = new MemberState(member);
  const changes = new PagedList<Points>((at) => {
    if (at === 1) void state.reload(); // the points above have to match the newest change
    return MemberPresenter.queryMemberPointList(member, at);
  });
  return () => (
    <PageFrame title="积分">
      <Ledger caption={`${state.name}的积分：`} total={state.points}>
        <ListView list={changes} row={row} empty="暂无积分记录" />
      </Ledger>
    </PageFrame>
  );
});
