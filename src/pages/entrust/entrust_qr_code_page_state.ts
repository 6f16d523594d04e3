import { Loaded } from "#/common/loaded";
import type { EntrustShopDetails } from "#/model/entrust/entrust_shop_details";
import { BindType, type EntrustQRCode } from "#/model/entrust/qr_code";
import type { Id } from "#/model/record";
import { toast } from "#/overlay/toast";
import { mayBeDone } from "#/services/lost_answer";
import { guarded } from "#/utils/guarded";
import { isEmpty } from "#/utils/string_tool";
import { parse } from "#/utils/web_address";
import * as Presenter from "./presenter/entrust_presenter";

/** One of a store's four places for a code plate. */
export interface Slot extends Presenter.BindTarget {
  /** Appended to the store's name. */
  suffix?: string;
  typeText: string;
  plateIn(shop: EntrustShopDetails): [orId: Id, picture: string | null];
}

export const SLOTS: readonly Slot[] = [
  {
    suffix: " — 前门",
    typeText: "店铺前门禁码",
    bindType: BindType.door,
    doorId: "1",
    yn: "1",
    plateIn: (shop) => [shop.bindOrId, shop.bindOrImgUrl],
  },
  {
    suffix: " — 后门",
    typeText: "店铺后门禁码",
    bindType: BindType.door,
    doorId: "2",
    yn: "0",
    plateIn: (shop) => [shop.queenId, shop.queen],
  },
  {
    typeText: "店铺收银台码",
    bindType: BindType.cashier,
    plateIn: (shop) => [shop.bindOrTableId, shop.bindTableOrImgUrl],
  },
  { typeText: "离店码", bindType: BindType.leave, plateIn: (shop) => [shop.bindLeaveShopOrId, shop.bindLeaveShopUrl] },
];

/** The plate in a slot. Without its id or its picture, the slot counts as empty. */
export function codeIn(slot: Slot, shop: EntrustShopDetails): EntrustQRCode | null {
  const [orId, awsUrl] = slot.plateIn(shop);
  return orId === null || isEmpty(awsUrl) ? null : { orId, awsUrl, bindType: slot.bindType };
}

/** The plate's id in a scanned address, which may lack its scheme; "" where there is none. */
const getId = (scanned: string) => parse(scanned, "https://plate.invalid")?.searchParams.get("orId") ?? "";

export class EntrustQrCodePageState {
  readonly shop = new Loaded(() => Presenter.getShopOrNew(this.store));

  constructor(private readonly store: Presenter.Store) {}

  async bind(slot: Slot, scanned: string) {
    const orId = getId(scanned);
    if (!orId) return void toast("二维码解析错误，请更换二维码！");
    await this.change("绑定", () => Presenter.entrustQrCodeBind(scanned, orId, slot, this.store));
  }

  unBind(code: EntrustQRCode) {
    return this.change("解绑", () => Presenter.entrustQrCodeUnBind(code, this.store));
  }

  private readonly change = guarded(async (what: string, send: () => Promise<boolean>) => {
    if (await mayBeDone(what, send)) await this.shop.reload();
  });
}
