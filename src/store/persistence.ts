import { getLogger } from '#/core/log/AppLogger';
import { readPatiently } from '#/core/utils/readPatiently';
import { FULL_PHONE_PAUSE } from '#/database/entityDatabase';
import { LocalDatabase } from '#/database/LocalDatabase';
import { keyValueStore } from '#/platform/keyValueStore';
import { secureStore } from '#/platform/secureStore';

import type { Dispatchable } from './dispatch';
import { keepUnsentMarks } from './inboxRows';
import { plainState } from './plainState';
import type { RestoredAction } from './rootReducer';
import { memberChanged } from './signedInMember';
import type { Reducer } from './slices/slice';
import { coreReducers, type RootState, type SliceKey } from './slices/slices';
import { type Secrets, type StoredForm, storedForms } from './storedForms';

export interface Persistor {
  /** Settles when the stored state is restored and the database is open. Do not read or dispatch anything before. */
  ready: Promise<void>;
  /** Settles when everything dispatched so far has been written. */
  flush(): Promise<void>;
  /**
   * For a state that breaks the app: deletes everything that can be fetched again, from memory and from storage. The
   * member stays signed in, and the next start fetches as after a sign-in.
   */
  forget(): Promise<void>;
}

interface PersistedStore {
  getState(): RootState;
  subscribe(listener: () => void): () => void;
  dispatch(action: Dispatchable | RestoredAction): unknown;
}

type Slice = { [field: string]: unknown };
interface Entry {
  /** Id of the member who was signed in when the entry was written. */
  member?: string;
  fields: Slice;
  /** Fields that are undefined although they have a default. JSON cannot store undefined. */
  absent: string[];
}

/**
 * Never stored, because they describe only the current run. A stored notification would open its page at every start.
 */
const ofThisRun: SliceKey[] = ['connection', 'navigator', 'notification'];
const storedKeys = (Object.keys(coreReducers) as SliceKey[]).filter((key) => !ofThisRun.includes(key));
const asItStands: StoredForm<Slice> = { open: (slice) => slice, join: (slice) => slice };
const formOf = (key: SliceKey) => (storedForms[key] ?? asItStands) as StoredForm<Slice>;

/** One entry per slice: phones cannot read a single value of several megabytes. */
const nameOf = (key: SliceKey) => `root:${key}`;

/** Returns undefined if the entry is missing or damaged. Throws if the storage cannot be read. */
async function read<Value>(storage: typeof keyValueStore, key: SliceKey): Promise<Value | undefined> {
  const text = await readPatiently(() => storage.getItem(nameOf(key)));
  try {
    return text === null ? undefined : (JSON.parse(text) as Value);
  } catch {
    // Do not log the error: it may quote the stored text.
    getLogger().error('A part of the last state is damaged:', key);
    return undefined;
  }
}

/**
 * The stored fields over the defaults, because later versions add fields. A slice whose entry cannot be read goes into
 * `closed`.
 */
async function readSlice(
  key: SliceKey,
  defaults: RootState,
  closed: Set<SliceKey>,
): Promise<{ key: SliceKey; slice: Slice; member?: string }> {
  const { secrets, join } = formOf(key);
  const close = <Value>(instead: Value) => {
    closed.add(key);
    getLogger().error('A part of the last state cannot be read:', key);
    return instead;
  };
  const entry = await read<Entry>(keyValueStore, key).catch(() => close(null));
  if (entry === null) return { key, slice: { ...defaults[key] } };
  const { member, fields = {}, absent = [] } = entry ?? {};
  const open = {
    ...defaults[key],
    ...fields,
    ...Object.fromEntries(absent.map((name) => [name, undefined])),
  };
  const hidden = (secrets && (await read<Secrets>(secureStore, key).catch(() => close({})))) ?? {};
  try {
    return { key, slice: join(open, hidden), member };
  } catch {
    getLogger().error('A part of the last state does not fit together:', key);
    return { key, slice: join({ ...defaults[key] }, hidden), member };
  }
}

/**
 * Removes an earlier member's data. It is left over if a full phone or a killed app did not write the whole sign-out.
 */
const withoutMember = (key: SliceKey, slice: Slice) =>
  (coreReducers[key] as Reducer<unknown>)(slice, { type: 'LOGGED_OUT', data: {} });

async function readState(defaults: RootState, closed: Set<SliceKey>): Promise<RootState> {
  const names = new Set(await readPatiently(() => keyValueStore.keys()));
  if (!storedKeys.some((key) => names.has(nameOf(key)))) {
    // Some phones keep the secrets of a deleted app.
    await Promise.all(storedKeys.map((key) => formOf(key).secrets && secureStore.removeItem(nameOf(key))));
    return defaults;
  }
  const slices = await Promise.all(storedKeys.map((key) => readSlice(key, defaults, closed)));
  const { id } = slices.find(({ key }) => key === 'user')!.slice;
  const ofMember = slices.map(({ key, slice, member = id }) => [
    key,
    member === id ? slice : withoutMember(key, slice),
  ]);
  return { ...defaults, ...Object.fromEntries(ofMember) };
}

async function writeSlice(key: SliceKey, state: RootState, defaults: RootState, closed: Set<SliceKey>): Promise<void> {
  const { open, secrets } = formOf(key);
  const fields = open({ ...state[key] });
  const absent = Object.keys(defaults[key]).filter((name) => name in fields && fields[name] === undefined);
  const secretText = JSON.stringify(secrets?.({ ...state[key] }) ?? {});
  if (secrets && closed.has(key) && secretText === '{}') return;
  closed.delete(key);
  try {
    // The secrets come first: if the app is killed in between, the next start must not find a signed-in member without
    // a session.
    if (secretText !== '{}') await secureStore.setItem(nameOf(key), secretText);
    else if (secrets) await secureStore.removeItem(nameOf(key));
  } finally {
    const entry: Entry = { member: state.user.id, fields, absent };
    await keyValueStore.setItem(nameOf(key), JSON.stringify(entry)).catch(async (error: unknown) => {
      // Deleting works on a full phone too. The old entry may belong to a member who has signed out.
      if (!state.user.isLoggedIn) await keyValueStore.removeItem(nameOf(key));
      throw error;
    });
  }
}

export function persist(store: PersistedStore): Persistor {
  const defaults = store.getState();
  let stored = defaults;
  let writing: Promise<void> | undefined;
  /**
   * Slices whose entries could not be read. Their stored secrets stay until there are new ones, such as after another
   * sign-in: the next start may be able to read them.
   */
  const closed = new Set<SliceKey>();

  /** Slices that could not be written. They are retried after a while, when a full phone may have room again. */
  const failed = new Set<SliceKey>();

  function tryLater(key: SliceKey): void {
    if (failed.size === 0) setTimeout(tryAgain, FULL_PHONE_PAUSE);
    failed.add(key);
  }

  function tryAgain(): void {
    // Any other value marks the slice as changed.
    stored = { ...stored, ...Object.fromEntries([...failed].map((key) => [key, undefined])) };
    failed.clear();
    void write();
  }

  async function writeChanges(): Promise<void> {
    // Wait, so that the screen updates before the state is written.
    await new Promise((resolve) => setTimeout(resolve, 0));
    while (stored !== store.getState()) {
      const [before, now] = [stored, store.getState()];
      stored = now;
      const changed = storedKeys.filter((key) => before[key] !== now[key]);
      const written = await Promise.allSettled(changed.map((key) => writeSlice(key, now, defaults, closed)));
      for (const [i, { status }] of written.entries()) {
        if (status === 'fulfilled') continue;
        getLogger().error('A part of the state cannot be stored:', changed[i]);
        tryLater(changed[i]!);
      }
    }
    writing = undefined;
  }

  function write(): Promise<void> {
    if (stored !== store.getState()) writing ??= writeChanges();
    return writing ?? Promise.resolve();
  }

  async function restore(): Promise<void> {
    const reading = readState(defaults, closed).catch(() => {
      getLogger().error('The last state cannot be read');
      for (const key of storedKeys) closed.add(key);
      return defaults;
    });
    const [state] = await Promise.all([reading, LocalDatabase.open()]);
    // Messages lost with a damaged file come back only if the inbox is fetched from the beginning.
    const hasMessages = LocalDatabase.rows('Message').length > 0;
    stored = hasMessages ? state : { ...state, inbox: defaults.inbox };
    store.dispatch({ type: 'RESTORED', state: stored });
    store.subscribe(() => void write());
    const { isLoggedIn, sessionId, jwtToken } = stored.user;
    // The session cannot be read, the last run stored only part of a sign-in or sign-out, or the phone was restored
    // from a backup without secrets.
    const hasHalfASession = closed.has('user') || (isLoggedIn ? !sessionId : (sessionId ?? jwtToken));
    if (hasHalfASession) store.dispatch({ type: 'LOGGED_OUT', data: { succeed: false } });
  }

  async function forget(): Promise<void> {
    await ready.catch(() => undefined);
    // Drops the answers to running requests: one of them may hold the value that broke the app.
    memberChanged();
    store.dispatch({ type: 'RESTORED', state: plainState(store.getState(), defaults) });
    // Writes every slice, even if storage seems up to date.
    for (const key of storedKeys) failed.add(key);
    tryAgain();
    await write();
    if (failed.size > 0) {
      // Deleting works on a full phone too, and may make room for the rest.
      await Promise.all([...failed].map((key) => keyValueStore.removeItem(nameOf(key))));
      tryAgain();
      await write();
    }
    keepUnsentMarks();
  }

  const ready = restore();
  return { ready, flush: () => ready.then(write), forget };
}
