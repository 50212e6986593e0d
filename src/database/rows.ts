/**
 * A row as the database keeps it. Later writes change it IN PLACE, so component state and memoised values
 * need a copy. After its deletion it stays readable and says so.
 */
export type StoredRow<Row> = Readonly<Row> & { isValid(): boolean };

/** The rows that a query finds, as they are each time they are read. */
export class Rows<Row> implements Iterable<Row> {
  private found: readonly Row[] = [];
  private foundAt: number | undefined;

  constructor(
    private readonly query: () => Row[],
    /** Another number after each change of a row, or of one that its links lead to. */
    private readonly revision: () => number,
    private readonly listen: (listener: () => void) => () => void,
  ) {}

  /** The very same list until one of its tables changes. */
  read = (): readonly Row[] => {
    const now = this.revision();
    if (this.foundAt !== now) this.found = this.query();
    this.foundAt = now;
    return this.found;
  };

  /** Calls back soon after each change of the database; gives the function that ends it. */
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
