let clock = 0;

/** For unit tests: types a code and Enter where the focus is, as a hardware scanner does. It needs `followScanner`. */
export function scan(code: string) {
  clock += 5000;
  for (const key of [...code, "Enter"]) {
    const event = new KeyboardEvent("keydown", { key, bubbles: true, cancelable: true });
    clock += 5;
    document.activeElement?.dispatchEvent(Object.defineProperty(event, "timeStamp", { value: clock }));
  }
}
