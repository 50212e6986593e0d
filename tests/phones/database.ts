/*
 * Runs SQL through sql.js behind the two classes it returns. prepareSync compiles the source into
 * a statement object, runSync executes it and collects all rows at once, and the reading methods
 * then empty that buffer. Connections live by name in the caller's map, so opening a name again
 * finds the same data.
 */
import type { Value } from './engine';

/** The native side of Expo's SQLite, replaced by a database that runs in Node. */
export async function databaseClasses(databases: Map<string, Value>): Promise<Value> {
  const { Database } = await require('sql.js')();

  class NativeDatabase {
    readonly connection: Value;
    constructor(name: string) {
      this.connection = databases.get(name) ?? new Database();
      databases.set(name, this.connection);
    }
    initSync() {}
    /**
     * Leaves the connection open, because the map still hands it to the next NativeDatabase of
     * that name.
     */
    closeSync() {}
    execSync(source: string) {
      this.connection.exec(source);
    }
    prepareSync(statement: NativeStatement, source: string) {
      statement.prepared = this.connection.prepare(source);
    }
  }
  class NativeStatement {
    prepared: Value;
    private rows: Value[][] = [];

    runSync(database: NativeDatabase, values: object) {
      this.rows = [];
      this.prepared.bind(Object.values(values));
      while (this.prepared.step()) this.rows.push(this.prepared.get());
      // The first row leaves the buffer here. With rows a, b and c, the result carries a, the next
      // stepSync gives b, and getAllSync then gives only c.
      return { changes: database.connection.getRowsModified(), lastInsertRowId: 0, firstRowValues: this.rows.shift() };
    }
    stepSync() {
      return this.rows.shift();
    }
    getAllSync() {
      return this.rows.splice(0);
    }
    getColumnNamesSync() {
      return this.prepared.getColumnNames();
    }
    finalizeSync() {
      this.prepared.free();
    }
  }
  // Every function also has an asynchronous form.
  for (const { prototype } of [NativeDatabase, NativeStatement] as Value[]) {
    for (const name of Object.getOwnPropertyNames(prototype).filter((one) => one.endsWith('Sync'))) {
      // A regular function, so that this is the instance. Being async, it turns a thrown error
      // into a rejected promise.
      prototype[name.replace('Sync', 'Async')] = async function (...given: unknown[]) {
        return this[name](...given);
      };
    }
  }
  return { NativeDatabase, NativeStatement, defaultDatabaseDirectory: '/databases' };
}
