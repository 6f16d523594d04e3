import * as Api from "#/api/api";
import * as SettingRequests from "#/api/network/requests/setting";
import * as Requests from "#/api/network/requests/workbench";
import { ONLY_200, ONLY_SUCCESS, okOrToast } from "#/common/base/base_presenter";
import { cateringInfo, Global } from "#/global";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import * as LiveVideo from "#/services/entrust/live_video";
import { refreshUnDiscountGoods } from "#/services/goods/dish_manager";
import { OrderMealManager } from "#/services/order_meal/order_meal_manager";
import { readCoupons } from "#/services/order_meal/redeemed_coupons";
import { currentCredentials } from "#/services/sign_in";
import { firstSignInSince } from "#/services/sign_in_times";
import { cateringStoreAsGiven, storeOrOwn } from "#/services/store_scope";
import * as DateUtil from "#/utils/date_util";

// What the workbench asks a backend before a page opens. Each ends without a page when the backend refuses.

const storeCode = () => cateringStoreAsGiven(Global.selectedStore);

/** Opens 点餐 for the selected store. */
export async function openOrderMeal() {
  const reply = await SettingRequests.requestStoreConfig({ merchant_code: storeCode() });
  if (!okOrToast(reply, ONLY_200, { centered: true })) return;
  const cart = OrderMealManager.instance;
  cart.configData = reply.data;
  await readCoupons();
  const path = cart.isPickup ? Routes.orderMealManagerPage : Routes.orderSelectTablePage;
  await Application.push(path, { data: Global.selectedStore });
}

/** Which dishes take no discount is asked at every tap on 点餐; ordering does not wait for it. */
export const refreshUnDiscount = () => refreshUnDiscountGoods(storeCode() ?? "");

export const startVideo = () => LiveVideo.startVideo(storeOrOwn(Global.selectedStore));

export const openVideo = () => LiveVideo.openVideo(storeCode());

/** 资产: the platform's funds page, which signs the operator in by its address. */
export async function openAssets() {
  const { userName, password } = await currentCredentials();
  const reply = await Requests.zqLogin(userName, password);
  if (!okOrToast(reply, ONLY_SUCCESS)) return;
  const url = `${Api.FUND_H5_URL}#/react-cli/property?token=${reply.token}`;
  await Application.push(Routes.assetsWebPage, { url, title: "资产" });
}

/** 交接班: the new shift starts where the last one of the past week ended, else at the employee's first sign-in of that week. */
export async function openShifts() {
  const { merchantCode, employeeId } = cateringInfo();
  const start = DateUtil.getDateByPastDay(7, "yyyy-MM-dd HH:mm:ss");
  const reply = await Requests.getShiftsList({
    merchant_code: merchantCode,
    start_time: start,
    end_time: DateUtil.getNowDateStr(),
    employee_id: employeeId,
  });
  if (!okOrToast(reply, ONLY_200, { centered: true })) return;
  const last = reply.data?.[reply.data.length - 1];
  const startTime = last ? (last.endTime ?? "") : await firstSignInSince(start);
  await Application.push(Routes.shiftsManagerPage, { startTime });
}
