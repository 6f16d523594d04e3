import { App } from "@capacitor/app";

export const follow = (press: () => boolean) =>
  App.addListener("backButton", () => {
    if (!press()) void App.minimizeApp();
  });
