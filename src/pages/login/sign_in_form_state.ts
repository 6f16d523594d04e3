import { savedCredentials } from "#/services/sign_in";
import { loadVoiceSettings } from "#/services/voice_settings";
import { Observed } from "#/utils/observed";

export class SignInFormState extends Observed {
  userName = "";
  password = "";
  showPassword = false;

  /** What a sign-in page does when it opens. */
  async start() {
    const saved = await savedCredentials();
    // What was typed meanwhile stays.
    this.userName ||= saved.userName;
    this.password ||= saved.password;
    await loadVoiceSettings();
    const { reconnectPrinter } = await import("./reconnect_printer");
    await reconnectPrinter();
  }
}
