import { stringArr2String } from "./encrypt_util";

/** A multipart form that carries each text exactly as it was signed. (The platform's form object changes line breaks.) */
export function formBody(fields: Record<string, unknown>) {
  // Not crypto.randomUUID: it is missing where the app is opened by a plain http address.
  const boundary = `form${Math.random().toString(36).slice(2)}${Date.now()}`;
  const parts = Object.entries(fields).map(
    ([name, value]) =>
      `--${boundary}\r\ncontent-disposition: form-data; name="${name}"\r\n\r\n${stringArr2String(value)}\r\n`,
  );
  return { contentType: `multipart/form-data; boundary=${boundary}`, body: `${parts.join("")}--${boundary}--\r\n` };
}
