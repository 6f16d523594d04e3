import type { Database } from "#/platform/database_file";

type Value = string | number | null;
export type Row = Record<string, Value>;

/** One table of the local database, made when it is first used. Its methods run inside `read` or `write` of the file. */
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
