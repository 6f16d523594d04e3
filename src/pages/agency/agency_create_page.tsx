import { bind } from "#/common/form";
import { showAreaPicker } from "#/common/widgets/area_picker";
import { LinearGroup, LinearLayout } from "#/common/widgets/form_rows";
import type { AgencyBean } from "#/model/agency/agency";
import { merchantTypeArray } from "#/resource/array_res";
import { page } from "#/router/page";
import { selectIntroduce } from "#/widgets/filter/introducer_picker";
import { choose } from "#/widgets/filter/order_filter_util";
import { FormPage } from "#/widgets/form/form_page";
import css from "./agency_create_page.module.css";
import { AgencyCreateState, loginText } from "./agency_create_page_state";
import { districtOf, typeName } from "./agency_texts";
import { selectArea } from "./presenter/agency_presenter";

/** Cut after filtering, so that a number pasted with blanks stays whole. */
const mobileText = (typed: string) => typed.normalize("NFKC").replace(/\D/g, "").slice(0, 11);

const PASSWORD = {
  type: "password",
  placeholder: "6至12位以内只能输入字母和数字",
  autocomplete: "new-password",
  maxlength: 12,
  filter: loginText,
} as const;

export const AgencyCreatePage = page<{ agencyBean?: AgencyBean }, true>("AgencyCreatePage", ({ agencyBean }) => {
  const state = new AgencyCreateState(agencyBean);
  const { bean, isEdit } = state;

  const chooseType = async () => {
    const isUnknown = typeName(bean.agencyType) === "";
    const type = await choose("选择机构属性", [...merchantTypeArray], (one) => isUnknown || one === bean.agencyType);
    if (type !== undefined) bean.agencyType = type;
  };
  const chooseSalesArea = async () => {
    const areas = (await selectArea()).map((obj) => ({ title: obj.areaName ?? "", obj }));
    const area = await choose(
      "选择机构区域",
      areas,
      ({ areaName }) => !bean.agencyArea || areaName === bean.agencyArea,
    );
    if (!area) return;
    bean.agencyAreaId = area.id;
    bean.agencyArea = area.areaName;
  };
  const chooseDistrict = async () => {
    const { provinceName, cityName, areaName } = bean;
    const current = provinceName ? { provinceName, cityName: cityName ?? "", areaName: areaName ?? "" } : undefined;
    Object.assign(bean, await showAreaPicker(current));
  };
  const chooseIntroducer = async () => {
    const store = await selectIntroduce(bean.introduceMerchantCode);
    if (!store) return;
    bean.introduceMerchantCode = store.merchantCode;
    bean.introduceMerchantName = store.merchantName;
  };

  return () => (
    <FormPage title={isEdit ? "编辑机构" : "新建机构"} button={isEdit ? "修改" : "保存"} onSave={state.save}>
      <LinearGroup>
        <LinearLayout
          label="机构属性"
          value={typeName(bean.agencyType)}
          placeholder={bean.agencyType === null ? "请选择" : ""}
          arrow
          onClick={chooseType}
        />
        <LinearLayout label="机构区域" value={bean.agencyArea} placeholder="请选择" arrow onClick={chooseSalesArea} />
        <LinearLayout label="机构名称" placeholder="例如：某某建国门店" {...bind(bean, "agencyName")} />
        <LinearLayout
          label="收货地址"
          value={districtOf(bean)}
          placeholder={bean.provinceName === null ? "选择省/市/区" : ""}
          arrow
          onClick={chooseDistrict}
        />
        <LinearLayout placeholder="请输入具体地址" {...bind(bean, "addressDetail")} />
        <LinearLayout label="联系人" placeholder="请输入联系人" {...bind(bean, "contactName")} />
        <LinearLayout
          label="手机号"
          placeholder="请输入手机号"
          inputmode="numeric"
          filter={mobileText}
          {...bind(bean, "contactPhone")}
        />
        <LinearLayout
          label="介绍人"
          value={bean.introduceMerchantName}
          placeholder="请选择"
          arrow
          onClick={chooseIntroducer}
        />
      </LinearGroup>
      {isEdit ? (
        <LinearGroup>
          <LinearLayout label="登录账号" value={bean.loginAcc} />
        </LinearGroup>
      ) : (
        <LinearGroup class={css.login}>
          <LinearLayout
            label="登录账号"
            placeholder="6至30位以内只能输入字母和数字"
            autocomplete="off"
            maxlength={30}
            filter={loginText}
            {...bind(bean, "loginAcc")}
          />
          <LinearLayout label="登录密码" {...PASSWORD} {...bind(state, "password")} />
          <LinearLayout label="确认密码" {...PASSWORD} {...bind(state, "confirmation")} />
        </LinearGroup>
      )}
    </FormPage>
  );
});
