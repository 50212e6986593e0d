import { isLoggable, getLogger, type LogLevel } from '#/core/log/AppLogger';
import { maskedJson, maskOptions, maskUrl } from '#/core/log/masking';
import { crypto } from '#/platform/crypto';
import { keyValueStore } from '#/platform/keyValueStore';
import { secureStore } from '#/platform/secureStore';

import { Failure } from '../failure';
import { readPatiently } from '../utils/readPatiently';

/** How long an answered request may not be repeated. All times are in milliseconds. */
const agingTime = 4000;
const graceTime = 1000;
const longestLife = 30 * 60 * 1000;
const saveDelay = 500;
/** Minimum time between two writes to the storage, however many requests are sent. */
const shortestSaveGap = 100;

const storageKey = 'RequestService';
const digestKeyName = 'RequestServiceKey';

export interface GuardedOptions {
  method?: string;
  body?: unknown;
  /** Sent as part of the trace header. */
  context?: string;
}

/** Empty if the outcome is unknown: the request may or may not have been booked. */
export interface RequestOutcome {
  httpStatus?: number;
  apiStatus?: number;
  /** True if surely nothing was done: the request was not sent, turned away or refused. */
  isUndone?: boolean;
}

/** Identifies the request of a stored entry, whose URL and options are masked. */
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
 * Remembers guarded requests. It refuses a repeat while the first request is waiting or was just answered. A retry
 * keeps its request id if the first attempt may have been booked.
 */
export class MemoryRequestService {
  protected entries: RequestEntry[] = [];
  private eviction?: ReturnType<typeof setTimeout>;

  constructor(private readonly timeout: number) {}

  /** If the caller passes its own id, only that id decides whether this is a retry or a new request. */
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
    // A retry with the caller's own id may have another URL or body than the first attempt.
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

  /** @param age How long ago a request must have been answered to be dropped. */
  evictRequests(age = agingTime): void {
    const now = this.followClock();
    this.entries = this.entries.filter(({ sentRequestTime, receivedResponseTime, response }) => {
      const status = response?.httpStatus;
      const done = status !== undefined && status <= 500 && now - receivedResponseTime >= age;
      return !done && now - sentRequestTime <= longestLife;
    });
    this.logEntries(`evictRequests at ${now}`, this.entries);
  }

  /** After the phone's clock is set back, entries from the future would block repeats until the clock catches up. */
  private followClock(): number {
    const now = Date.now();
    for (const entry of this.entries) {
      entry.sentRequestTime = Math.min(entry.sentRequestTime, now);
      entry.receivedResponseTime = Math.min(entry.receivedResponseTime, now);
    }
    return now;
  }

  /** Finds earlier attempts of the same request. Without options, the URL alone decides. */
  protected matcher(url: string, options?: GuardedOptions): (entry: RequestEntry) => boolean {
    return (entry) => entry.url === url && (options === undefined || isSame(entry.options, options));
  }

  /** Requests log only their own entry: the whole list each time would make the log grow quadratically. */
  protected logEntries(label: string, entries: RequestEntry[]): void {
    if (loggable) log('info', `${label} > data: ${maskedJson(entries.map(masked))}`);
  }

  /**
   * Whether a repeat is a retry of `previous` and keeps its request id. Throws if the repeat may not be sent now.
   * The kind of that failure describes the booking, not the repeat: `cutOff` means that the first attempt may have
   * been booked. `isOther` marks a request with another id, of which nothing was sent yet.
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

/** The key of the digests in stored entries. Without it, PINs and codes cannot be guessed from them. */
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

/** Only the newest client's guard writes the list. Older ones may still record requests. */
let writer: StorageRequestService | undefined;

/** The same guard, but its list survives a restart. */
export class StorageRequestService extends MemoryRequestService {
  /** Settles when the stored list has been read. */
  readonly loaded: Promise<void>;
  private key?: string;
  private saving?: { due: number; timer: ReturnType<typeof setTimeout> };
  private lastSave = 0;
  private written: Promise<void> = Promise.resolve();
  /** The stored text of each entry. Most entries stay the same from one write to the next. */
  private readonly texts = new WeakMap<RequestEntry, string>();

  constructor(timeout: number) {
    super(timeout);
    // eslint-disable-next-line @typescript-eslint/no-this-alias
    writer = this;
    this.loaded = this.load();
  }

  override addRequest(url: string, options?: GuardedOptions, ownId?: string): RequestEntry {
    const entry = super.addRequest(url, options, ownId);
    // Saved at once: if the app ends now, the next start must still know this request.
    this.scheduleSave(0);
    return entry;
  }

  override putResponse(id: string, response: RequestOutcome): RequestEntry | undefined {
    const entry = super.putResponse(id, response);
    if (entry) this.texts.delete(entry);
    this.scheduleSave(saveDelay);
    return entry;
  }

  override evictRequests(age?: number): void {
    super.evictRequests(age);
    this.scheduleSave(saveDelay);
  }

  async forgetAnswered(): Promise<void> {
    await this.loaded;
    this.evictRequests(0);
    this.scheduleSave(0);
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
    // The write that is already planned will include this change.
    if (this.saving && this.saving.due <= due) return;
    clearTimeout(this.saving?.timer);
    this.saving = { due, timer: setTimeout(() => void this.save(), due - now) };
  }

  private async save(): Promise<void> {
    const start = Date.now();
    this.lastSave = start;
    this.saving = undefined;
    await this.loaded;
    // Without the key, a stored entry could not be matched to its request, so writing it is useless.
    if (writer !== this || this.key === undefined) return;
    const text = `[${this.entries.map((entry) => this.textOf(entry)).join()}]`;
    this.written = this.written
      .then(() => keyValueStore.setItem(storageKey, text))
      .catch((error: unknown) => log('error', `Error saving data ${error}`));
    await this.written;
    log('info', `Finish save data in ${Date.now() - start}`);
  }
}

/**
 * For a sign-out: the stored list names the member's accounts. Requests that may have been booked stay, so that a
 * retry after the next sign-in keeps their id.
 */
export const forgetAnsweredRequests = (): void => void writer?.forgetAnswered();
