import { defineComponent, onMounted } from "vue";
import * as Api from "#/api/api";
import { Button } from "#/common/widgets/button";
import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import { typingInto } from "#/common/widgets/typing";
import * as Application from "#/router/application";
import { home } from "#/router/routes/home";
import { guarded } from "#/utils/guarded";
import css from "./sign_in_form.module.css";
import { SignInFormState } from "./sign_in_form_state";

/** The sign-in form: name, password and the submit button. */
export const SignInForm = defineComponent(
  (props: { onSignIn: (userName: string, password: string) => Promise<unknown> }) => {
    const state = new SignInFormState();
    onMounted(() => state.start());
    const userName = typingInto(state, "userName");
    const password = typingInto(state, "password");
    const signIn = guarded(() => props.onSignIn(state.userName, state.password));
    const submit = (event: Event) => {
      event.preventDefault();
      return signIn();
    };
    const togglePassword = () => {
      state.showPassword = !state.showPassword;
    };
    const showAgreement = () => Application.push(home.storeAuthWebPage, { url: Api.SERVICE_AGREEMENT_URL, title: "" });

    return () => (
      <PageFrame>
        <form class={css.form} onSubmit={submit}>
          <Picture name="ic_launcher" size={84} class={css.logo} />
          <h1 class={css.title}>鸥屿管家</h1>
          <p class={css.agreement}>
            登录代表您已阅读并同意
            <button type="button" class={css.link} onClick={showAgreement}>
              鸥屿管家服务协议
            </button>
          </p>
          <label class={css.field}>
            <Picture name="ic_user_icon" size={20} />
            <input
              name="username"
              autocomplete="username"
              autocapitalize="off"
              placeholder="请输入手机号或账号"
              {...userName()}
            />
          </label>
          <label class={css.field}>
            <Picture name="ic_lock" size={20} />
            <input
              name="password"
              type={state.showPassword ? "text" : "password"}
              autocomplete="current-password"
              placeholder="请输入密码"
              {...password()}
            />
            <button
              type="button"
              class={css.eye}
              aria-label={state.showPassword ? "隐藏密码" : "显示密码"}
              onClick={togglePassword}
            >
              <Picture name={state.showPassword ? "ic_eye" : "ic_eye_close"} size={20} />
            </button>
          </label>
          <Button submit class={css.enter}>
            登录
          </Button>
        </form>
      </PageFrame>
    );
  },
);
