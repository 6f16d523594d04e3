import * as Requests from "#/api/network/requests/devices";
import type { Store } from "#/api/request_data_factory";
import { createRequest } from "#/api/request_data_factory";
import { ANY_SUCCESS, okOrToast, toastEitherWay } from "#/common/base/base_presenter";
import { findRow } from "#/common/base/page_readers";
import type { RowPage } from "#/common/paged_list";
import type { Reply } from "#/model/base_resp";
import type { Id } from "#/model/record";
import { sendOrLookUp, unlessFailed } from "#/services/lost_answer";

// What door devices, cameras and Pospal bindings have in common on the merchant platform.

/** Sends a change, and shows the reply's message either way. */
export const sendChange = (what: string, request: () => Promise<Reply>) =>
  sendOrLookUp({
    what,
    advice: "可能已经成功，请先到列表中核对。",
    send: async () => toastEitherWay(await request(), ANY_SUCCESS),
  });

/**
 * The device as its list has it by now, or null if the list could not be read. One that is gone comes back as it was: the backend then
 * refuses the change.
 */
export async function latestOf<D extends { id: Id }>(device: D, load: (page: number) => Promise<RowPage<D> | null>) {
  const latest = await unlessFailed(findRow(load, ({ id }) => String(id) === String(device.id)));
  return latest === undefined ? device : latest;
}

/** Loads the device categories for a camera's `deviceType` or, without one, for door devices. */
export async function getDeviceCat(store: Store, deviceType?: number) {
  const reply = await Requests.getDeviceCat(createRequest(store, { deviceType }));
  return okOrToast(reply, ANY_SUCCESS) ? (reply.result ?? []) : null;
}

/** The serial numbers that a device can be bound to. */
export async function getBindingToSNList(store: Store) {
  const reply = await Requests.zqBindingToSNList(createRequest(store));
  return okOrToast(reply, ANY_SUCCESS) ? (reply.result ?? []).flatMap(({ sn }) => sn ?? []) : null;
}

const ONLINE = 1;

export const onlineState = (status: number | null) =>
  status === ONLINE ? ({ text: "在线", tone: "info" } as const) : ({ text: "不在线", tone: "pending" } as const);
