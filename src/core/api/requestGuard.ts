import { isLoggable, getLogger, type LogLevel } from '#/core/log/AppLogger';
import { maskedJson, maskOptions, maskUrl } from '#/core/log/masking';
import { crypto } from '#/platform/crypto';
import { keyValueStore } from '#/platform/keyValueStore';
import { secureStore } from '#/platform/secureStore';

import { Failure } from '../failure';
import { readPatiently } from '../utils/readPatiently';

/** How long an answered request may not be repeated, and how long its entry is kept. */
const agingTime = 4000;
const graceTime = 1000;
const longestLife = 30 * 60 * 1000;
const saveDelay = 500;
/** Between two writes, however many requests are sent. */
const shortestSaveGap = 100;

const storageKey = 'RequestService';
const digestKeyName = 'RequestServiceKey';

export interface GuardedOptions {
  method?: string;
  body?: unknown;
  /** Goes into the trace. */
  context?: string;
}

/** Empty while nothing is known of the outcome: the request may or may not have been booked. */
export interface RequestOutcome {
  httpStatus?: number;
  apiStatus?: number;
  /** Surely nothing was done: not sent, turned away or refused. */
  isUndone?: boolean;
}

/** Tells what a stored entry asked for, whose own address and options are masked. */
interface RequestDigest {
  url: string;
  options: string;
}

export interface RequestEntry {
  /** Shared by an attempt and its retries, so that the server books them once. */
  id: string;
  url: string;
  options: GuardedOptions;
  sentRequestTime: number;
  /** 0 until the outcome is recorded. */
  receivedResponseTime: number;
  sequence: number;
  traceId: string;
  traceState: string;
  /** Absent while the attempt waits for its answer. */
  response?: RequestOutcome;
  /** An earlier attempt under this id may have been booked. */
  isInDoubt?: boolean;
  digest?: RequestDigest;
}

const loggable = isLoggable('RequestService');
const logger = getLogger('RequestService');
const log = (level: LogLevel, text: string): void => {
  if (loggable) logger[level](text);
};

const isSame = (a: GuardedOptions, b: GuardedOptions): boolean =>
  a.method === b.method && a.body === b.body && a.context === b.context;

const masked = (entry: RequestEntry): RequestEntry => ({
  ...entry,
  url: maskUrl(entry.url),
  options: maskOptions(entry.options),
});

function traceStateOf(entry: RequestEntry, previous: RequestEntry | undefined): string {
  const own = entry.traceId.slice(0, 13).replace('-', '');
  const fields = [
    `${own},${previous?.traceId.slice(0, 8) ?? '00000000'}`,
    entry.options.context || '0',
    entry.sequence,
  ];
  if (previous) {
    const { receivedResponseTime: received, sentRequestTime: sent, response } = previous;
    const elapsed = received > 0 ? received - sent : '';
    fields.push([received, elapsed, response?.httpStatus ?? '', response?.apiStatus ?? ''].join());
  }
  return fields.join(';');
}

/**
 * Remembers guarded requests. It refuses a repeat while the first one waits or was answered just now, and
 * lets a retry whose first attempt may have been booked keep its request id.
 */
export class MemoryRequestService {
  protected entries: RequestEntry[] = [];
  private eviction?: ReturnType<typeof setTimeout>;

  constructor(private readonly timeout: number) {}

  /** With an id of the asker's own, that alone tells a retry from a new request. */
  addRequest(url: string, options?: GuardedOptions, ownId?: string): RequestEntry {
    const now = this.followClock();
    const previous = this.entries.find(this.matcher(url, options));
    const entry: RequestEntry = {
      id: ownId ?? crypto.randomUUID(),
      url,
      options: { ...options },
      sentRequestTime: now,
      receivedResponseTime: 0,
      sequence: 1,
      traceId: crypto.randomUUID(),
      traceState: '',
    };
    log('info', `Adding next request ${url}, current request id ${previous?.id ?? ''}`);
    const isOther = ownId !== undefined && ownId !== previous?.id;
    const keepsId = previous !== undefined && this.keepsRequestId(previous, now, isOther);
    // A retry under an id of the asker's own may differ from the first attempt.
    const retried = ownId === undefined ? keepsId && previous : this.entries.find(({ id }) => id === ownId);
    if (retried) {
      entry.id = retried.id;
      entry.sequence = retried.sequence + 1;
      entry.isInDoubt = retried.isInDoubt || !retried.response?.isUndone;
    }
    this.entries = this.entries.filter((other) => other !== previous && other !== retried);
    entry.traceState = traceStateOf(entry, previous);
    this.entries.push(entry);
    this.logEntries('addRequest', [entry]);
    return entry;
  }

  putResponse(id: string, response: RequestOutcome): RequestEntry | undefined {
    const entry = this.entries.find((other) => other.id === id);
    if (entry) {
      entry.response = response;
      entry.receivedResponseTime = Date.now();
    }
    clearTimeout(this.eviction);
    this.eviction = setTimeout(() => this.evictRequests(), agingTime);
    this.logEntries('putResponse', entry ? [entry] : []);
    return entry;
  }

  evictRequests(): void {
    const now = this.followClock();
    this.entries = this.entries.filter(({ sentRequestTime, receivedResponseTime, response }) => {
      const status = response?.httpStatus;
      const done = status !== undefined && status <= 500 && now - receivedResponseTime > agingTime;
      return !done && now - sentRequestTime <= longestLife;
    });
    this.logEntries(`evictRequests at ${now}`, this.entries);
  }

  /** After the clock was set back, entries of its future would stay and block until it has caught up. */
  private followClock(): number {
    const now = Date.now();
    for (const entry of this.entries) {
      entry.sentRequestTime = Math.min(entry.sentRequestTime, now);
      entry.receivedResponseTime = Math.min(entry.receivedResponseTime, now);
    }
    return now;
  }

  /** Tells an earlier attempt of the same request; without options the address alone decides. */
  protected matcher(url: string, options?: GuardedOptions): (entry: RequestEntry) => boolean {
    return (entry) => entry.url === url && (options === undefined || isSame(entry.options, options));
  }

  /** Only what changed: the whole list at every request would make the log grow with its square. */
  protected logEntries(label: string, entries: RequestEntry[]): void {
    if (loggable) log('info', `${label} > data: ${maskedJson(entries.map(masked))}`);
  }

  /**
   * Whether a repeat is a retry of `previous`; fails when it may not be sent at all. That failure tells of the booking,
   * not of the repeat: what the first attempt may still do, or has done, may have happened. `isOther` is a request of
   * its own, of which nothing was sent yet.
   */
  private keepsRequestId(previous: RequestEntry, now: number, isOther: boolean): boolean {
    if (!previous.response && now >= previous.sentRequestTime + this.timeout + graceTime) {
      log(
        'error',
        'The request was sent but no response was received within the timeout.\n' +
          'This scenario should not occur, and handling it is necessary to ensure safety',
      );
      previous.response = {};
    }
    if (!previous.response) {
      log('warn', 'The request is waiting response > discard next request');
      throw new Failure(isOther ? 'unreachable' : 'cutOff', 'PENDING_REQUEST');
    }
    const { httpStatus, isUndone } = previous.response;
    if (httpStatus === undefined) {
      log('warn', 'The request was timed out/network error/interrupt > send next request with same request id');
      return true;
    }
    if (now < previous.receivedResponseTime + agingTime) {
      log('warn', 'The next request is sent too close > discard next request');
      const isNothingDone = isOther || (isUndone && !previous.isInDoubt);
      throw new Failure(isNothingDone ? 'unreachable' : 'cutOff', 'AGING_REQUEST');
    }
    if (httpStatus <= 500) {
      log('info', 'The request was successfully received > send next request with new request id');
      return false;
    }
    log('warn', 'The request received server error > send next request with same request id');
    return true;
  }
}

let digestKey: Promise<string> | undefined;

/** Made at the first start; without it the stored entries say nothing about PINs and codes. */
async function loadDigestKey(): Promise<string> {
  const stored = await readPatiently(() => secureStore.getItem(digestKeyName));
  if (stored) return stored;
  const created = Array.from(crypto.randomBytes(32), (byte) => byte.toString(16).padStart(2, '0')).join('');
  await secureStore.setItem(digestKeyName, created);
  return created;
}

const isEntry = (value: unknown): value is RequestEntry => {
  const entry = value as Partial<RequestEntry> | null;
  return typeof entry?.id === 'string' && typeof entry.traceId === 'string' && !!entry.digest;
};

/** The guard of the newest client is the one that writes the list, whatever older ones still record. */
let writer: StorageRequestService | undefined;

/** The same guard, whose list survives a restart. */
export class StorageRequestService extends MemoryRequestService {
  /** Settles when the stored list has been read. */
  readonly loaded: Promise<void>;
  private key?: string;
  private saving?: { due: number; timer: ReturnType<typeof setTimeout> };
  private lastSave = 0;
  private written: Promise<void> = Promise.resolve();
  /** Entries as they are stored, since most of the list stays the same from one write to the next. */
  private readonly texts = new WeakMap<RequestEntry, string>();

  constructor(timeout: number) {
    super(timeout);
    // eslint-disable-next-line @typescript-eslint/no-this-alias
    writer = this;
    this.loaded = this.load();
  }

  override addRequest(url: string, options?: GuardedOptions, ownId?: string): RequestEntry {
    const entry = super.addRequest(url, options, ownId);
    // At once: an app that ends within the next moments must still know what it sent.
    this.scheduleSave(0);
    return entry;
  }

  override putResponse(id: string, response: RequestOutcome): RequestEntry | undefined {
    const entry = super.putResponse(id, response);
    if (entry) this.texts.delete(entry);
    this.scheduleSave(saveDelay);
    return entry;
  }

  override evictRequests(): void {
    super.evictRequests();
    this.scheduleSave(saveDelay);
  }

  protected override matcher(url: string, options?: GuardedOptions): (entry: RequestEntry) => boolean {
    const matchesLive = super.matcher(url, options);
    let digest: RequestDigest | undefined;
    return (entry) => {
      if (!entry.digest) return matchesLive(entry);
      digest ??= this.digestOf({ url, options: options ?? {} });
      return entry.digest.url === digest.url && (!options || entry.digest.options === digest.options);
    };
  }

  private digestOf({ url, options }: Pick<RequestEntry, 'url' | 'options'>): RequestDigest {
    const key = this.key ?? '';
    const optionsText = JSON.stringify(options, Object.keys(options).sort());
    return { url: crypto.hmacSha256(key, url), options: crypto.hmacSha256(key, optionsText) };
  }

  private textOf(entry: RequestEntry): string {
    let text = this.texts.get(entry);
    if (text === undefined) {
      text = JSON.stringify({ ...masked(entry), digest: entry.digest ?? this.digestOf(entry) });
      this.texts.set(entry, text);
    }
    return text;
  }

  private async load(): Promise<void> {
    const start = Date.now();
    try {
      this.key = await (digestKey ??= loadDigestKey());
      const text = await readPatiently(() => keyValueStore.getItem(storageKey));
      const list: unknown = text ? JSON.parse(text) : [];
      const stored = Array.isArray(list) ? list.filter(isEntry) : [];
      const sentMeanwhile = this.entries;
      const kept = stored.filter(
        (entry) =>
          start - entry.sentRequestTime <= longestLife &&
          !sentMeanwhile.some(({ url, options }) => this.matcher(url, options)(entry)),
      );
      for (const entry of kept) {
        if (entry.response) continue;
        log('warn', `Mark the request as unknown response time > ${entry.id}, ${entry.sentRequestTime}`);
        entry.response = {};
      }
      this.entries = [...kept, ...sentMeanwhile];
      this.logEntries('loadData', this.entries);
    } catch (error) {
      digestKey = undefined;
      log('error', `Error loading data ${error}`);
    }
    log('info', `Finish load data in ${Date.now() - start}`);
  }

  private scheduleSave(delay: number): void {
    const now = Date.now();
    const due = Math.max(now + delay, this.lastSave + shortestSaveGap);
    // A write that comes earlier takes this change along.
    if (this.saving && this.saving.due <= due) return;
    clearTimeout(this.saving?.timer);
    this.saving = { due, timer: setTimeout(() => void this.save(), due - now) };
  }

  private async save(): Promise<void> {
    const start = Date.now();
    this.lastSave = start;
    this.saving = undefined;
    await this.loaded;
    // Without the key a stored entry could not be recognised, so there is no use in writing it.
    if (writer !== this || this.key === undefined) return;
    const text = `[${this.entries.map((entry) => this.textOf(entry)).join()}]`;
    this.written = this.written
      .then(() => keyValueStore.setItem(storageKey, text))
      .catch((error: unknown) => log('error', `Error saving data ${error}`));
    await this.written;
    log('info', `Finish save data in ${Date.now() - start}`);
  }
}
