import { DetailCard } from "#/common/widgets/detail_rows";
import { PageFrame } from "#/common/widgets/page_frame";
import { type Points, reasonOf, signedChangeOf } from "#/model/member/member_point_resp";
import css from "#/pages/member/member.module.css";
import { name } from "#/pages/member/member_state";
import { page } from "#/router/page";

export const MemberPointDetailPage = page<{ Points: Points }>("MemberPointDetailPage", ({ Points: change }) => () => (
  <PageFrame title="积分详情">
    <DetailCard
      class={css.spaced}
      rows={[
        { label: "调整积分", value: <strong>{signedChangeOf(change)}</strong> },
        { label: "积分原因", value: reasonOf(change) },
        { label: "时间", value: change.recordDate },
        { label: "操作人", value: name(change.operatorName, change.shopName) },
      ]}
    />
  </PageFrame>
));
