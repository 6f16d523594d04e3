import { HEAD_OFFICE } from "../journey";
import type { Tour } from "./visit";

export default [{ account: HEAD_OFFICE, visits: [["/agencyListPage"], ["/agencyCreatePage"]] }] satisfies Tour[];
