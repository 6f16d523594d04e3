import { shallowReactive } from "vue";
import { type Checks, submitter } from "#/common/form";
import { AgencyBean } from "#/model/agency/agency";
import { toast } from "#/overlay/toast";
import { type Outcome, sendOrLookUp, unlessFailed } from "#/services/lost_answer";
import { Observed } from "#/utils/observed";
import { withOwnChanges } from "#/utils/own_changes";
import { districtOf } from "./agency_texts";
import * as Presenter from "./presenter/agency_presenter";

const PARTNER_STORE = 7;

/**
 * Keeps only the characters allowed in a login or password. A toast reports dropped ones, which nobody would notice in a masked
 * field.
 */
export function loginText(typed: string) {
  const kept = typed.replace(/[^0-9a-z ]/g, "");
  if (kept !== typed) toast("只能输入数字和小写字母", { centered: true });
  return kept;
}

export class AgencyCreateState extends Observed {
  readonly isEdit: boolean;
  readonly bean: AgencyBean;
  password = "";
  confirmation = "";

  /** `opened`: the institution before any change; a new one has none. */
  constructor(private readonly opened?: AgencyBean) {
    super();
    this.isEdit = opened !== undefined;
    this.bean = shallowReactive(new AgencyBean(opened ?? { agencyType: PARTNER_STORE }));
  }

  readonly save = submitter(
    () => [...this.checks(), ...(this.isEdit ? [] : this.loginChecks())],
    () => this.send(),
  );

  private checks(): Checks {
    const { bean } = this;
    return [
      !bean.agencyArea && "请选择机构区域",
      !bean.provinceName && "请选择省/市/县",
      !bean.introduceMerchantCode && "请选择介绍人",
      !bean.agencyName && "请输入机构名称",
      !bean.addressDetail && "请输入详细地址",
      !bean.contactName && "请输入联系人",
      !bean.contactPhone && "请输入联系人电话",
    ];
  }

  private loginChecks(): Checks {
    return [
      !this.bean.loginAcc && "请输入登录账号",
      !this.password && "请输入登录密码",
      !this.confirmation && "请输入确认密码",
      this.confirmation !== this.password && "密码不一致",
    ];
  }

  private async send(): Promise<Outcome<true>> {
    const bean = this.opened ? await this.latest(this.opened) : this.bean;
    if (!bean) return { state: "refused" };
    const outcome = await sendOrLookUp({
      what: this.isEdit ? "修改" : "保存",
      send: () => (this.isEdit ? Presenter.updateAgency(bean) : Presenter.saveAgency(bean, this.password)),
    });
    if (outcome.state === "done") toast(this.isEdit ? "修改成功" : "保存成功");
    return outcome;
  }

  /** The institution as it is by now, with the changes made here: another device may have changed it too. Null if it cannot be read. */
  private async latest(opened: AgencyBean) {
    const latest = await unlessFailed(Presenter.agencyDetail(opened.merchantInfoId));
    if (!latest) return null;
    // A district goes only with its own city.
    const { provinceName, cityName, areaName } = districtOf(this.bean) === districtOf(opened) ? latest : this.bean;
    return Object.assign(withOwnChanges(opened, this.bean, latest), { provinceName, cityName, areaName });
  }
}
