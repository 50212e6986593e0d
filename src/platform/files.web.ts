/*
 * Keeps files in IndexedDB and mirrors them in memory, so reads and addresses come from the map
 * while a change goes to both. The first call that needs the content opens the database, and both
 * folders share that result. A full write or a removal replaces the stored record and drops its
 * additions. An append only adds a small record, which the next start folds into the file.
 */
import { openDB, type DBSchema, type IDBPDatabase } from 'idb';

import type { Files, Folder } from './files.types';
import { pathSegments } from './pathSegments';

interface FileDatabase extends DBSchema {
  files: { key: string; value: { content: Blob; modifiedAt: number } };
  /** Texts that were appended since the file was last written, so that a new line does not copy a whole log. */
  additions: { key: number; value: { path: string; text: string; at: number } };
}

/**
 * `parts` joined in order are the content. `uri` is an object URL for exactly that content, so it
 * must be released whenever the parts change.
 */
interface HeldFile {
  parts: BlobPart[];
  modifiedAt: number;
  uri?: string;
}

async function open() {
  const database = await openDB<FileDatabase>('app-files', 1, {
    upgrade(created) {
      created.createObjectStore('files');
      created.createObjectStore('additions', { autoIncrement: true });
    },
  });
  const held = new Map<string, HeldFile>();
  // Reading, merging and clearing share one transaction, so an append from another tab cannot slip
  // in between and be cleared unread.
  const transaction = database.transaction(['files', 'additions'], 'readwrite');
  const stored = transaction.objectStore('files');
  // Both lists come sorted by key, so the same index belongs to the same file.
  const [paths, contents, additions] = await Promise.all([
    stored.getAllKeys(),
    stored.getAll(),
    transaction.objectStore('additions').getAll(),
  ]);
  paths.forEach((path, index) => {
    const { content, modifiedAt } = contents[index]!;
    held.set(path, { parts: [content], modifiedAt });
  });
  // Additions come in the order of their growing keys. A stored "a" with additions "b" and "c"
  // becomes "abc", dated like "c".
  for (const { path, text, at } of additions) {
    const file = held.get(path) ?? { parts: [], modifiedAt: at };
    file.parts.push(text);
    file.modifiedAt = at;
    held.set(path, file);
  }
  for (const path of new Set(additions.map((addition) => addition.path))) {
    const file = held.get(path)!;
    void stored.put({ content: contentOf(file), modifiedAt: file.modifiedAt }, path);
  }
  void transaction.objectStore('additions').clear();
  await transaction.done;
  return { database, held };
}

/**
 * Joins the parts once and keeps the result, so the next call returns the same blob until
 * something is appended.
 */
function contentOf(file: HeldFile): Blob {
  const only = file.parts.length === 1 ? file.parts[0] : undefined;
  if (only instanceof Blob) return only;
  const whole = new Blob(file.parts);
  file.parts = [whole];
  return whole;
}

function uriOf(file: HeldFile): string {
  return (file.uri ??= URL.createObjectURL(contentOf(file)));
}

let opening: ReturnType<typeof open> | undefined;
let known: Map<string, HeldFile> | undefined;
/**
 * The promise is kept, not its result, so calls that arrive during the opening share it. `known`
 * lets `uri` answer without waiting.
 */
async function opened() {
  const result = await (opening ??= open());
  known = result.held;
  return result;
}

/**
 * Forgetting the address makes `uriOf` create a new one for the new content. The old one stops
 * working.
 */
function release(file: HeldFile | undefined): void {
  if (file?.uri) URL.revokeObjectURL(file.uri);
  delete file?.uri;
}

/** Stores the whole file or removes it. Both also remove the texts that were appended to it. */
async function replace(
  database: IDBPDatabase<FileDatabase>,
  path: string,
  file: FileDatabase['files']['value'] | null,
): Promise<void> {
  const transaction = database.transaction(['files', 'additions'], 'readwrite');
  const stored = transaction.objectStore('files');
  void (file ? stored.put(file, path) : stored.delete(path));
  // Left in place, these texts would be appended to the new content at the next start.
  for await (const cursor of transaction.objectStore('additions')) {
    if (cursor.value.path === path) void cursor.delete();
  }
  await transaction.done;
}

function makeFolder(root: string): Folder {
  const pathOf = (name: string) => [root, ...pathSegments(name)].join('/');

  async function heldFile(name: string): Promise<HeldFile> {
    const file = (await opened()).held.get(pathOf(name));
    if (!file) throw new Error(`No such file: ${name}`);
    return file;
  }
  async function write(name: string, content: Blob): Promise<HeldFile> {
    const { database, held } = await opened();
    const path = pathOf(name);
    const file: HeldFile = { parts: [content], modifiedAt: Date.now() };
    release(held.get(path));
    held.set(path, file);
    await replace(database, path, { content, modifiedAt: file.modifiedAt });
    return file;
  }

  return {
    uri(name) {
      // Files of earlier runs are known only after another call of this module has finished.
      const file = known?.get(pathOf(name));
      return file ? uriOf(file) : '';
    },
    async list(path = '') {
      // For "logs" in documents, "documents/logs/a.txt" is listed as "a.txt", but
      // "documents/logs/old/b.txt" is left out.
      const folder = `${pathOf(path)}/`;
      return [...(await opened()).held]
        .filter(([place]) => place.startsWith(folder) && !place.slice(folder.length).includes('/'))
        .map(([place, file]) => ({
          name: place.slice(folder.length),
          uri: uriOf(file),
          size: contentOf(file).size,
          modifiedAt: file.modifiedAt,
        }));
    },
    exists: async (name) => (await opened()).held.has(pathOf(name)),
    readText: async (name) => contentOf(await heldFile(name)).text(),
    async writeText(name, text) {
      await write(name, new Blob([text], { type: 'text/plain' }));
    },
    async appendText(name, text) {
      const { database, held } = await opened();
      const file = held.get(pathOf(name)) ?? { parts: [], modifiedAt: 0 };
      file.parts.push(text);
      file.modifiedAt = Date.now();
      release(file);
      held.set(pathOf(name), file);
      // Stores the same time as in memory, so the date survives a restart.
      await database.add('additions', { path: pathOf(name), text, at: file.modifiedAt });
    },
    async download(url, name) {
      const response = await fetch(url);
      // `fetch` also resolves for a 404. Throwing here leaves an existing file untouched.
      if (!response.ok) throw new Error(`Download answered ${response.status}`);
      return uriOf(await write(name, await response.blob()));
    },
    async remove(name) {
      const { database, held } = await opened();
      const path = pathOf(name);
      release(held.get(path));
      held.delete(path);
      await replace(database, path, null);
    },
  };
}

export const files: Files = {
  documents: makeFolder('documents'),
  temporary: makeFolder('temporary'),
  async formPart(uri, name, mimeType) {
    const content = await (await fetch(uri)).blob();
    // The given type replaces the one that the fetched blob reports.
    return new File([content], name, { type: mimeType });
  },
};
