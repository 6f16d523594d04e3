import type { HotGoodsOrder } from "#/model/entrust/entrust_hot_goods";
import type { EntrustOrder } from "#/model/entrust/entrust_order";
import type { EntrustRecord } from "#/model/entrust/entrust_record";
import type { EntrustQRCode } from "#/model/entrust/qr_code";
import type { Id } from "#/model/record";
import { Path, type StoreParams } from "#/router/path";

export interface EntrustTimeParams extends StoreParams {
  /** A period is running. */
  unattended?: boolean;
  /** The time slots are switched on. */
  timed?: boolean;
}

export interface EntrustOverParams extends StoreParams {
  /** The running period, where the backend knows one. */
  record?: EntrustRecord | null;
  timed?: boolean;
}

export interface EntrustRecordParams extends StoreParams {
  record: EntrustRecord;
}

export interface EntrustHotGoodsParams extends StoreParams {
  /** "yyyy-MM-dd" */
  startDate: string;
  endDate: string;
  orderBy: HotGoodsOrder;
}

export interface EntrustRecordHotGoodsParams {
  record: EntrustRecord;
  orderBy: HotGoodsOrder;
}

/** A visit or a price-adjustment receipt. */
export interface EntrustDetailsParams extends StoreParams {
  id: Id;
}

export interface EntrustQrCodeParams extends StoreParams {
  code: EntrustQRCode;
}

/** The unattended store. A result `true` means that something was changed. */
export const entrust = {
  entrustPage: new Path<StoreParams>("/entrustPage"),
  entrustTimePage: new Path<EntrustTimeParams>("/entrustTimePage"),
  entrustOverPage: new Path<EntrustOverParams>("/entrustOverPage"),
  entrustReportPage: new Path<StoreParams>("/entrustReportPage"),
  entrustHotGoodsPage: new Path<EntrustHotGoodsParams>("/entrustHotGoodsPage"),
  entrustRecordPage: new Path<StoreParams>("/entrustRecordPage"),
  entrustRecordDetailsPage: new Path<EntrustRecordParams>("/entrustRecordDetailsPage"),
  entrustRecordHotGoodsPage: new Path<EntrustRecordHotGoodsParams>("/entrustRecordHotGoodsPage"),
  entrustOrderPage: new Path<StoreParams>("/entrustOrderPage"),
  entrustOrderDetailsPage: new Path<{ order: EntrustOrder }>("/entrustOrderDetailsPage"),
  inAndOutRecordPage: new Path<StoreParams>("/inAndOutRecordPage"),
  inoutRecordDetailsPage: new Path<EntrustDetailsParams>("/inoutRecordDetailsPage"),
  entrustRevisePricePage: new Path<StoreParams>("/entrustRevisePricePage"),
  entrustRevisePriceDetailsPage: new Path<EntrustDetailsParams>("/entrustRevisePriceDetailsPage"),
  entrustQrCodePage: new Path<StoreParams>("/entrustQrCodePage"),
  entrustQrCodeDetailsPage: new Path<EntrustQrCodeParams>("/entrustQrCodeDetailsPage"),
};
