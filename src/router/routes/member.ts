import { Path, type StoreParams } from "#/router/path";

/** Members. */
export const member = {
  member: new Path("/member"),
  memberList: new Path("/memberList"),
  memberDetail: new Path<StoreParams>("/memberDetail"),
  memberNewDetail: new Path<StoreParams>("/memberNewDetail"),
  memberStorage: new Path<StoreParams>("/memberStorage"),
  memberStorageSale: new Path<StoreParams>("/memberStorageSale"),
  memberScanCode: new Path<StoreParams>("/memberScanCode"),
  memberEdit: new Path<StoreParams>("/memberEdit"),
  memberLabel: new Path<StoreParams>("/memberLabel"),
  memberChooseLabel: new Path<StoreParams>("/memberChooseLabel"),
  memberRecord: new Path<StoreParams>("/memberRecord"),
  memberPointRecord: new Path<StoreParams>("/memberPointRecord"),
  memberPointDetail: new Path<StoreParams>("/memberPointDetail"),
  memberPointModify: new Path<StoreParams>("/memberPointModify"),
  memberCoupon: new Path<StoreParams>("/memberCoupon"),
  memberGiveCoupon: new Path<StoreParams>("/memberGiveCoupon"),
  memberManagePage: new Path<StoreParams>("/memberManagePage"),
};
