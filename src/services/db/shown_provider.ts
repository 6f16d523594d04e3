import { type Database, read, write } from "#/platform/database_file";
import { BaseProvider } from "./base_provider";

/** A list of codes in the order in which the home shows them. */
class ShownProvider extends BaseProvider {
  constructor(table: string) {
    super(table, "id INTEGER PRIMARY KEY, dataKey TEXT");
  }

  query(): Promise<string[]> {
    return read((db) => this.rows(db, "SELECT dataKey FROM TABLE ORDER BY id").map(({ dataKey }) => String(dataKey)));
  }

  /** The whole list anew; a failure keeps the old one. */
  replaceAll(keys: readonly string[]): Promise<void> {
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

/** What the retail home shows until its user arranges it: both lists, or neither. */
export const writeHomeDefaults = () =>
  write((db) => {
    StatisticsShowProvider.fill(db, DEFAULT_STATISTICS);
    ApplyShowProvider.fill(db, DEFAULT_APPLY);
  });
