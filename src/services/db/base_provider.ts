import { toast } from "#/overlay/toast";
import type { Database } from "#/platform/database_file";
import * as DatabaseFile from "#/platform/database_file";
import { RequestFailed } from "#/utils/request_failed";

type Value = string | number | null;
export type Row = Record<string, Value>;

/** A failed load of SQLite counts as a failed request: the user is told, and the work rejects with `RequestFailed`. */
function tellNoDatabase(error: unknown): never {
  if (!(error instanceof DatabaseFile.SqliteNotLoaded)) throw error;
  toast("本机设置未能加载，请检查网络后重试");
  throw new RequestFailed(error.message);
}

export const read = <T>(work: (db: Database) => T) => DatabaseFile.read(work).catch(tellNoDatabase);
export const write = <T>(work: (db: Database) => T) => DatabaseFile.write(work).catch(tellNoDatabase);

/** One table of the local database, created on first use. Call its methods inside `read` or `write`. */
export class BaseProvider {
  constructor(
    protected readonly table: string,
    private readonly columns: string,
  ) {}

  protected run(db: Database, statement: string, values: Value[] = []) {
    this.prepare(db);
    db.run(statement.replace("TABLE", this.table), values);
    return db.getRowsModified() > 0;
  }

  protected rows(db: Database, statement: string, values: Value[] = []): Row[] {
    this.prepare(db);
    const found = db.prepare(statement.replace("TABLE", this.table), values);
    const rows: Row[] = [];
    while (found.step()) rows.push(found.getAsObject() as Row);
    found.free();
    return rows;
  }

  private prepare(db: Database) {
    db.run(`CREATE TABLE IF NOT EXISTS ${this.table} (${this.columns})`);
  }
}
