/** For tests: everything that the browser versions of the facilities have stored. */

const settled = <Result>(request: IDBRequest<Result>): Promise<Result> =>
  new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

async function textsIn(value: unknown): Promise<string[]> {
  if (typeof value === 'string') return [value];
  if (value instanceof Blob) return [await value.text()];
  if (value instanceof ArrayBuffer || ArrayBuffer.isView(value)) return [new TextDecoder().decode(value)];
  if (typeof value !== 'object' || value === null) return [];
  const inner = await Promise.all(Object.values(value).map(textsIn));
  return [...Object.keys(value), ...inner.flat()];
}

async function textsOfDatabase(name: string): Promise<string[]> {
  const database = await settled(indexedDB.open(name));
  try {
    const stores = [...database.objectStoreNames].map(async (storeName) => {
      const store = database.transaction(storeName).objectStore(storeName);
      return textsIn(await Promise.all([settled(store.getAllKeys()), settled(store.getAll())]));
    });
    return (await Promise.all(stores)).flat();
  } finally {
    database.close();
  }
}

/**
 * Every text in all databases, in the page's own storage and in its cookies. So this includes files, logs and the
 * encrypted vault.
 */
export async function everythingStored(): Promise<string[]> {
  const databases = await indexedDB.databases();
  const texts = await Promise.all(databases.map(({ name = '' }) => textsOfDatabase(name)));
  return [...texts.flat(), ...(await textsIn([{ ...localStorage }, { ...sessionStorage }])), document.cookie];
}
