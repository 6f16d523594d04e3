import { shallowReactive } from "vue";
import { bind, submitter } from "#/common/form";
import { LinearGroup, LinearLayout } from "#/common/widgets/form_rows";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { FormPage } from "#/widgets/form/form_page";
import { MerchantHead } from "#/widgets/store/account_grouping_widget";
import * as YbPresenter from "./presenter/yb_presenter";

/** Binds a store to its Pospal account. */
export const YbBindingPage = page<StoreParams, true>("YbBindingPage", ({ data = null }) => {
  const form = shallowReactive({ store: data, appId: "", appKey: "", address: "", name: "" });
  const save = submitter(
    () => [
      !form.appId && "银豹APPID不能为空",
      !form.appKey && "银豹APPKey不能为空",
      !form.address && "银豹地址不能为空",
    ],
    () => YbPresenter.bindingPospalShop(form, form.store),
  );
  const head = () => <MerchantHead store={form.store} onChange={bind(form, "store").onChange} />;
  return () => (
    <FormPage title="绑定银豹门店" button="绑定" onSave={save} v-slots={{ head }}>
      <LinearGroup>
        <LinearLayout label="银豹APPID：" placeholder="请输入银豹APP ID" autocomplete="off" {...bind(form, "appId")} />
        <LinearLayout
          label="银豹APPKey："
          placeholder="请输入银豹APP Key"
          type="password"
          autocomplete="new-password"
          {...bind(form, "appKey")}
        />
        <LinearLayout label="银豹地址：" placeholder="请输入银豹地址" {...bind(form, "address")} />
        <LinearLayout label="银豹门店名称：" placeholder="请输入银豹门店名称(非必填)" {...bind(form, "name")} />
      </LinearGroup>
    </FormPage>
  );
});
