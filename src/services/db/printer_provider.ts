import { Printer } from "#/model/device/printer";
import { mayHaveTable } from "#/platform/database_file";
import { BaseProvider, type Row, read, write } from "./base_provider";

const SETTINGS = ["printerName", "printerCount", "printerModel", "printerScene", "printerFormat", "printerStatus"];

/** The Bluetooth receipt printers that were connected on this device. */
class PrinterTable extends BaseProvider {
  constructor() {
    super(
      "printer",
      "id INTEGER PRIMARY KEY, printerName TEXT, printerSn TEXT NOT NULL UNIQUE, printerCount INTEGER, " +
        "printerModel INTEGER, printerScene INTEGER, printerFormat INTEGER, printerStatus INTEGER",
    );
  }

  /** The printer to reconnect: the newest one with `printerStatus` 1. */
  async query(): Promise<Printer | null> {
    // This runs at every start. Most devices never had a printer, so avoid loading SQLite for them.
    if (!(await mayHaveTable(this.table))) return null;
    const rows = await read((db) =>
      this.rows(db, "SELECT * FROM TABLE WHERE printerStatus = 1 ORDER BY id DESC LIMIT 1"),
    );
    return rows[0] ? Printer.fromJson(rows[0]) : null;
  }

  insertOrUpdate(printer: Printer): Promise<boolean> {
    const row = printer.toJson() as Row;
    const values = SETTINGS.map((column) => row[column] ?? null);
    return write((db) => {
      const sn = printer.printerSn;
      // Clear the other printers' status: one that was switched off never reported its disconnection, and must not be reconnected
      // at the next start.
      if (printer.printerStatus === 1) this.run(db, "UPDATE TABLE SET printerStatus = 0");
      const update = `UPDATE TABLE SET ${SETTINGS.map((column) => `${column} = ?`).join(", ")} WHERE printerSn = ?`;
      if (this.run(db, update, [...values, sn])) return true;
      const insert = `INSERT INTO TABLE (${SETTINGS.join(", ")}, printerSn) VALUES (?, ?, ?, ?, ?, ?, ?)`;
      return this.run(db, insert, [...values, sn]);
    });
  }
}
export const PrinterProvider = new PrinterTable();
