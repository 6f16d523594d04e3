import { type Database, mayHaveTable } from "#/platform/database_file";
import * as SharedPreHelper from "#/services/sharedpre_helper";
import { BaseProvider, read, write } from "./base_provider";

/** A list of codes in the order in which the home shows them. */
class ShownProvider extends BaseProvider {
  constructor(table: string) {
    super(table, "id INTEGER PRIMARY KEY, dataKey TEXT");
  }

  async query(): Promise<string[]> {
    await withDefaults();
    return read((db) => this.rows(db, "SELECT dataKey FROM TABLE ORDER BY id").map(({ dataKey }) => String(dataKey)));
  }

  /** Replaces the whole list; a failure keeps the old one. */
  async replaceAll(keys: readonly string[]): Promise<void> {
    await withDefaults();
    return write((db) => this.fill(db, keys));
  }

  fill(db: Database, keys: readonly string[]) {
    this.run(db, "DELETE FROM TABLE");
    for (const key of keys) this.run(db, "INSERT INTO TABLE (dataKey) VALUES (?)", [key]);
  }
}

/** The tiles of the retail home. */
export const ApplyShowProvider = new ShownProvider("apply_show");
/** The statistics cards of the retail home. */
export const StatisticsShowProvider = new ShownProvider("statistics_show");

const DEFAULT_STATISTICS = ["totalTradeCnt", "totalTradeAmt", "totalRefundAmt", "totalTradeFee", "totalSettleAmt"];
const DEFAULT_APPLY = ["ZC", "HY", "ZXSC", "SPGL", "KCCX", "KCTZ", "PD", "KSPD", "ZCRK", "JB"];

const INSTALL_FIRST = "install_first";
let defaults: Promise<void> | undefined;

/** The defaults are written before the first use of either list, not at start-up, which would have to load SQLite for them. */
function withDefaults() {
  defaults ??= writeDefaults().finally(() => {
    defaults = undefined;
  });
  return defaults;
}

/**
 * Writes the retail home's default layout. The flag is set only after both lists are stored, so a failure is retried; a browser that keeps
 * settings, but no files, needs the layout at every start.
 */
async function writeDefaults() {
  const settings = await SharedPreHelper.getInstance();
  if (settings.getBool(INSTALL_FIRST) === false && (await mayHaveTable("apply_show"))) return;
  await write((db) => {
    StatisticsShowProvider.fill(db, DEFAULT_STATISTICS);
    ApplyShowProvider.fill(db, DEFAULT_APPLY);
  });
  await settings.putBool(INSTALL_FIRST, false);
}
