import type { Params } from "#/api/network/encrypt_util";
import * as NetworkHelper from "#/api/network/network_helper";
import { PropertyResponse } from "#/model/property/property";

/** A store's fund accounts. */
export const getProperty = (params: Params) => NetworkHelper.post(PropertyResponse, "/settle/account", params);
