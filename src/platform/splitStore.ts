import type { SecureStore } from './secureStore.types';

/**
 * A keychain as phones offer it: short values, keys of letters, digits, ".", "-" and "_", no list of keys.
 */
export interface Keychain {
  get(key: string): Promise<string | null>;
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<void>;
}

/** Some keychains refuse more than 2,048 bytes; the rest is room for the mark in front of the text. */
const PIECE_BYTES = 2000;
const INDEX = 'index';
/** Stands for what an unreadable entry holds: no pieces that are known, of a generation that only such entries get. */
const UNREADABLE = '3/0';

function pieces(text: string): string[] {
  const result: string[] = [];
  let start = 0;
  let bytes = 0;
  let at = 0;
  // By whole characters: half of a surrogate pair does not survive the way into the keychain.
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
 * Any keys and any length of value on top of such a keychain. An entry holds `=` and its text, or, for a long
 * text, `generation/count` of the pieces beside it. The pieces of a new value are written under the other
 * generation before the entry names them, so an app that is killed in between still finds the old value
 * whole.
 */
export function makeSplitStore(keychain: Keychain): SecureStore {
  let last: Promise<unknown> = Promise.resolve();
  /** One call after the other: each reads what the one before it left. */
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
        // Listed first: a key without a value is harmless, a credential that `clear` cannot find is not.
        // One that cannot be read is left alone, and mostly has the key already.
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
