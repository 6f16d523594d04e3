import { route } from "#/router/path";
import { Routes } from "#/router/routes";

export default [
  route(Routes.member, async () => (await import("./member_page")).MemberPage),
  route(Routes.memberList, async () => (await import("./member_list_page")).MemberListPage),
  route(Routes.memberManagePage, async () => (await import("./member_manage_page")).MemberManagePage),
  route(Routes.memberDetail, async () => (await import("./member_detail_page")).MemberDetailPage),
  route(Routes.memberNewDetail, async () => (await import("./member_new_detail_page")).MemberNewDetailPage),
  route(Routes.memberEdit, async () => (await import("./member_edit_page")).MemberEditPage),
  route(Routes.memberCoupon, async () => (await import("./coupon/member_coupon_page")).MemberCouponPage),
  route(Routes.memberGiveCoupon, async () => (await import("./coupon/member_give_coupon_page")).MemberGiveCouponPage),
  route(Routes.memberLabel, async () => (await import("./label/member_label_page")).MemberLabelPage),
  route(Routes.memberChooseLabel, async () => (await import("./label/member_choose_label_page")).MemberChooseLabelPage),
  route(Routes.memberStorage, async () => (await import("./storage/member_storage_page")).MemberStoragePage),
  route(
    Routes.memberStorageSale,
    async () => (await import("./storage/member_storagesale_page")).MemberStorageSalePage,
  ),
  route(Routes.memberScanCode, async () => (await import("./storage/member_scan_qrcode_page")).MemberScanCodePage),
  route(Routes.memberRecord, async () => (await import("./storage/member_record_page")).MemberRecordPage),
  route(Routes.memberPointModify, async () => (await import("./point/member_point_modify_page")).MemberPointModifyPage),
  route(Routes.memberPointRecord, async () => (await import("./point/member_point_record_page")).MemberPointRecordPage),
  route(Routes.memberPointDetail, async () => (await import("./point/member_point_detail_page")).MemberPointDetailPage),
];
