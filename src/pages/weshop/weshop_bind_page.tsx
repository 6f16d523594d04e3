/*
 * Creates or edits a store's 铺易达 binding. With a binding in the parameters, the form starts from
 * its values and saves through updateWeShopConfig; without one it starts blank and inserts a new
 * configuration for the store. The input rows write into one reactive form, which the checks and
 * the request read when the user saves.
 */
import { shallowReactive } from "vue";
import { bind, submitter } from "#/common/form";
import { LinearGroup, LinearLayout } from "#/common/widgets/form_rows";
import type { WeShopItem } from "#/model/weshop/weshop_list_resp";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { FormPage } from "#/widgets/form/form_page";
import * as WeShopRecordPresenter from "./presenter/weshop_record_presenter";

export const WeShopBindPage = page<StoreParams & { binding?: WeShopItem }, true>(
  "WeShopBindPage",
  ({ data, binding }) => {
    const form = shallowReactive({
      appId: binding?.appId ?? "",
      appKey: binding?.appKey ?? "",
      orgcode: binding?.orgcode ?? "",
    });
    // A check yields its message when the field is empty and false when it is filled. The 铺易达编码 is
    // demanded just for a new binding: an update sends the id, appId and appKey, which is also why
    // the code is plain text while editing.
    const save = submitter(
      () => [
        !form.appId && "请输入铺易达appId",
        !form.appKey && "请输入铺易达appKey",
        !binding && !form.orgcode && "请输入铺易达编码",
      ],
      () =>
        binding
          ? WeShopRecordPresenter.updateWeShopConfig(binding.id, form.appId, form.appKey)
          : WeShopRecordPresenter.insertWeShopConfig(data, form.appId, form.appKey, form.orgcode),
    );
    return () => (
      <FormPage title="铺易达" button={binding ? "编辑" : "提交"} onSave={save}>
        <LinearGroup>
          <LinearLayout
            label="铺易达APPID："
            placeholder="请输入铺易达APPID"
            autocomplete="off"
            {...bind(form, "appId")}
          />
          <LinearLayout
            label="铺易达APPKEY："
            placeholder="请输入铺易达APPKEY"
            type="password"
            autocomplete="new-password"
            {...bind(form, "appKey")}
          />
          {binding ? (
            <LinearLayout label="铺易达编码：" value={form.orgcode} />
          ) : (
            <LinearLayout label="铺易达编码：" placeholder="请输入铺易达编码" {...bind(form, "orgcode")} />
          )}
        </LinearGroup>
      </FormPage>
    );
  },
);
