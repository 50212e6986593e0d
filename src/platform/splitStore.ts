import type { SecureStore } from './secureStore.types';

/**
 * A keychain as phones offer it: values are short, keys consist of letters, digits, ".", "-" and "_", and there is
 * no list of keys.
 */
export interface Keychain {
  get(key: string): Promise<string | null>;
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<void>;
}

/** Some keychains refuse more than 2,048 bytes. The difference leaves room for the mark in front of the text. */
const PIECE_BYTES = 2000;
const INDEX = 'index';
/**
 * Used as the content of an unreadable entry: its pieces are unknown. The new value then gets generation 3, which
 * only such entries have.
 */
const UNREADABLE = '3/0';

function pieces(text: string): string[] {
  const result: string[] = [];
  let start = 0;
  let bytes = 0;
  let at = 0;
  // Splits only between whole characters, because half of a surrogate pair gets lost in the keychain.
  for (const character of text) {
    const code = character.codePointAt(0)!;
    const length = code < 0x80 ? 1 : code < 0x800 ? 2 : code < 0x10000 ? 3 : 4;
    if (bytes + length > PIECE_BYTES) {
      result.push(text.slice(start, at));
      start = at;
      bytes = 0;
    }
    bytes += length;
    at += character.length;
  }
  result.push(text.slice(start));
  return result;
}

const entryOf = (key: string) =>
  `entry.${key.replace(/[^A-Za-z0-9.-]/gu, (character) => `_${character.codePointAt(0)!.toString(16)}_`)}`;

/**
 * Stores values of any length under any key in such a keychain. An entry holds `=` and its text. For a long text it
 * holds `generation/count`, and the pieces of the text have their own entries. The pieces of a new value are
 * written first, under another generation. If the app is killed in between, the old value is therefore still
 * complete.
 */
export function makeSplitStore(keychain: Keychain): SecureStore {
  let last: Promise<unknown> = Promise.resolve();
  /** Runs the calls one after the other, because each one reads what the previous one has written. */
  function inTurn<T>(work: () => Promise<T>): Promise<T> {
    const turn = last.then(work);
    last = turn.catch(() => undefined);
    return turn;
  }

  function piecesNamedBy(entry: string, head: string | null): string[] {
    const [, generation, count] = /^(\d+)\/(\d+)$/.exec(head ?? '') ?? [];
    return Array.from({ length: Number(count ?? 0) }, (_, index) => `piece.${generation}.${index}.${entry}`);
  }

  async function read(entry: string): Promise<string | null> {
    const head = await keychain.get(entry);
    if (head === null) return null;
    if (head.startsWith('=')) return head.slice(1);
    const texts = await Promise.all(piecesNamedBy(entry, head).map((piece) => keychain.get(piece)));
    return texts.includes(null) ? null : texts.join('');
  }

  async function write(entry: string, value: string): Promise<void> {
    const before = await keychain.get(entry).catch(() => UNREADABLE);
    const texts = pieces(value);
    if (texts.length === 1) {
      await keychain.set(entry, `=${value}`);
    } else {
      const generation = before === UNREADABLE ? 3 : before?.startsWith('1/') ? 2 : 1;
      const head = `${generation}/${texts.length}`;
      await Promise.all(piecesNamedBy(entry, head).map((piece, index) => keychain.set(piece, texts[index]!)));
      await keychain.set(entry, head);
    }
    await Promise.all(piecesNamedBy(entry, before).map((piece) => keychain.remove(piece)));
  }

  async function erase(entry: string): Promise<void> {
    const before = await keychain.get(entry);
    await keychain.remove(entry);
    await Promise.all(piecesNamedBy(entry, before).map((piece) => keychain.remove(piece)));
  }

  async function readKeys(): Promise<string[]> {
    const text = await read(INDEX);
    return text === null ? [] : (JSON.parse(text) as string[]);
  }

  return {
    getItem: (key) => inTurn(() => read(entryOf(key))),
    setItem: (key, value) =>
      inTurn(async () => {
        // The key is listed before its value is written: a key without a value is harmless, but `clear` cannot find a
        // credential whose key is not listed. An unreadable list stays, because it probably has the key already.
        const keys = await readKeys().catch(() => [key]);
        if (!keys.includes(key)) await write(INDEX, JSON.stringify([...keys, key]));
        await write(entryOf(key), value);
      }),
    removeItem: (key) =>
      inTurn(async () => {
        await erase(entryOf(key));
        const keys = await readKeys();
        if (keys.includes(key)) await write(INDEX, JSON.stringify(keys.filter((other) => other !== key)));
      }),
    keys: () => inTurn(readKeys),
    clear: () =>
      inTurn(async () => {
        for (const key of await readKeys()) await erase(entryOf(key));
        await erase(INDEX);
      }),
  };
}
