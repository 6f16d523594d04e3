import { showLoadingDialog } from "../../common/widgets/comm_dialog";
import { PrinterProvider } from "../../services/db/printer_provider";
import { CustomBluetoothPrint } from "../../services/print/custom_bluetooth_print";
import { savedCredentials } from "../../services/sign_in";
import { loadVoiceSettings } from "../../services/voice_settings";
import { Observed } from "../../utils/observed";

const PRINTER_WAKES = 2500;

export class SignInFormState extends Observed {
  userName = "";
  password = "";
  showPassword = false;

  /** What a sign-in page does when it opens. */
  async start() {
    CustomBluetoothPrint.init();
    const saved = await savedCredentials();
    // What was typed meanwhile stays.
    this.userName ||= saved.userName;
    this.password ||= saved.password;
    await loadVoiceSettings();
    await this.reconnectPrinter();
  }

  /** The printer that was connected last; it has seven seconds, and then the sign-in goes on without it. */
  private async reconnectPrinter() {
    const printer = await PrinterProvider.query();
    if (!printer) return;
    const dialog = showLoadingDialog({ barrierDismissible: false });
    await CustomBluetoothPrint.connect(printer, { delay: PRINTER_WAKES });
    dialog.close();
  }
}
