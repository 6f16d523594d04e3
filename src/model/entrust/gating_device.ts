import { record, text } from "#/model/record";

/** A device of a store, as the platform lists it. */
export class GatingDevice extends record({ device_cat_id: text }) {}
