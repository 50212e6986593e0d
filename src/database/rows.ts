/**
 * A live row of the database. Later writes change it IN PLACE, so copy it for component state and memoised values. A
 * deleted row stays readable, but `isValid()` returns false.
 */
export type StoredRow<Row> = Readonly<Row> & { isValid(): boolean };

/** A live query: each read returns the current rows. */
export class Rows<Row> implements Iterable<Row> {
  private found: readonly Row[] = [];
  private foundAt: number | undefined;

  constructor(
    private readonly query: () => Row[],
    /** Returns another number after each change of a row or of a linked row. */
    private readonly revision: () => number,
    private readonly listen: (listener: () => void) => () => void,
  ) {}

  /** Returns the same list object until one of its tables changes. */
  read = (): readonly Row[] => {
    const now = this.revision();
    if (this.foundAt !== now) this.found = this.query();
    this.foundAt = now;
    return this.found;
  };

  /** Calls `listener` soon after each change of the database. Returns the function that unsubscribes. */
  subscribe = (listener: () => void): (() => void) => this.listen(listener);

  get length(): number {
    return this.read().length;
  }

  map<Result>(change: (row: Row, index: number) => Result): Result[] {
    return this.read().map(change);
  }

  [Symbol.iterator](): Iterator<Row> {
    return this.read()[Symbol.iterator]();
  }
}
