import { expect, test } from "vitest";
import { BaseResp } from "#/model/base_resp";
import { toasts } from "#/overlay/toast";
import { ANY_SUCCESS, ONLY_200, ONLY_SUCCESS, okOrToast, okOrToastDetail, toastEitherWay } from "./base_presenter";

test.each([
  [okOrToast, ANY_SUCCESS, 1000, true, undefined],
  [okOrToast, ANY_SUCCESS, "success", false, "简短"],
  [okOrToast, ONLY_200, 1000, false, "简短"],
  [okOrToastDetail, ONLY_SUCCESS, 200, false, "详细"],
  [toastEitherWay, ONLY_200, 200, true, "简短"],
  [toastEitherWay, ONLY_200, "SUCCESS", false, "简短"],
])("judge %#", (judge, codes, code, ok, said) => {
  toasts.current = null;
  expect(judge(BaseResp.fromJson({ code, msg: "简短", subMsg: "详细" }), codes)).toBe(ok);
  expect(toasts).toMatchObject({ current: said ? { text: said } : null });
});

test.each([{}, { msg: "", subMsg: null }, { msg: "null", subMsg: "null" }])("a reply with %j is told", (said) => {
  toastEitherWay(BaseResp.fromJson({ code: 200, ...said }), ONLY_200);
  expect(toasts.current?.text).toBe("操作成功");
  okOrToast(BaseResp.fromJson({ code: 500, ...said }), ONLY_200);
  expect(toasts.current?.text).toMatch(/^服务器暂时无法处理/);
});
