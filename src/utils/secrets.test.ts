import { expect, test } from "vitest";
import { readJson } from "./json";
import { withoutSecrets } from "./secrets";

const NAMES = `key password passWord confirmPassword loginPwd appKey token authCode auth_code secretKey withdrawPassword
  mqtt_username mqtt_password shop_app_key partner_key client_key extra`.split(/\s+/);

test.each(NAMES)("%s is left out wherever it stands", (name) => {
  const json = JSON.stringify({ shop: "海风", [name]: { inner: "hush" } });
  for (const text of [
    json,
    `{"list":[{"data":${json}}]}`,
    JSON.stringify({ result: JSON.stringify({ body: json }) }),
    JSON.stringify({ cutOff: json.slice(0, -1) }),
    `cannot send ${JSON.stringify(json)}`,
    `https://a.example/?shop=海风&${name}=hush`,
  ]) {
    expect(withoutSecrets(text)).toContain("海风");
    expect(withoutSecrets(text)).not.toContain("hush");
  }
});

test("all else stays as it was", () => {
  const json = '{"id":1234567890123456789,"keyword":"鱼","uniqueKey":5,"list":[null,"a"]}';
  expect(withoutSecrets(json)).toBe(json);
});

test("the error about broken JSON does not quote it", () => {
  expect(() => readJson('{"key":hush}')).toThrow("12 characters that are not JSON");
});
