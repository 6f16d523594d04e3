import { ref, useId } from "vue";
import * as Requests from "#/api/network/requests/employee";
import { createRequest } from "#/api/request_data_factory";
import { ANY_SUCCESS, okOrToast } from "#/common/base/base_presenter";
import { bind } from "#/common/form";
import { Button } from "#/common/widgets/button";
import { LinearGroup, LinearLayout } from "#/common/widgets/form_rows";
import { PageFrame } from "#/common/widgets/page_frame";
import { Global, loginInfo } from "#/global";
import { toast } from "#/overlay/toast";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { sendOrLookUp } from "#/services/lost_answer";
import { isTheirPassword, rememberNewPassword } from "#/services/sign_in";
import { guarded } from "#/utils/guarded";
import css from "./update_password_page.module.css";

/** A new password for the signed-in operator. */
export const UpdatePasswordPage = page<StoreParams>("UpdatePasswordPage", ({ data }, self) => {
  const password = ref("");
  const repeated = ref("");
  const form = useId();

  const save = guarded(async () => {
    const typed = password.value; // the field can be typed into until the response comes
    if (typed === "" || repeated.value === "") return toast("密码不可为空!");
    if (typed !== repeated.value) return toast("密码不一致!");
    const params = createRequest(data, { password: typed, operatorId: loginInfo().operatorId });
    const { state } = await sendOrLookUp({
      what: "修改",
      advice: "密码可能已经改变，请再提交一次。",
      send: async () => okOrToast(await Requests.updateUserPassword(params), ANY_SUCCESS),
      lookUp: () => isTheirPassword(typed),
    });
    if (state !== "done") return;
    rememberNewPassword(typed);
    toast("修改成功!");
    self.close();
  });
  const submit = (event: Event) => {
    event.preventDefault();
    return save();
  };
  const confirm = () => (
    <Button plain look="main" submit form={form}>
      确定
    </Button>
  );

  return () => (
    <PageFrame title="重置密码" v-slots={{ actions: confirm }}>
      <form id={form} class={css.form} onSubmit={submit}>
        {/* Tells the browser's password manager whose password changes. */}
        <input value={Global.userName} autocomplete="username" hidden readonly />
        <LinearGroup>
          <LinearLayout
            label="新密码"
            type="password"
            autocomplete="new-password"
            placeholder="点击输入"
            {...bind(password, "value")}
          />
          <LinearLayout
            label="确认密码"
            type="password"
            autocomplete="new-password"
            placeholder="再次输入"
            {...bind(repeated, "value")}
          />
        </LinearGroup>
      </form>
    </PageFrame>
  );
});
