import { PropertyResponse } from "../../../model/property/property";
import type { Params } from "../encrypt_util";
import * as NetworkHelper from "../network_helper";

/** A store's fund accounts. */
export const getProperty = (params: Params) => NetworkHelper.post(PropertyResponse, "/settle/account", params);
