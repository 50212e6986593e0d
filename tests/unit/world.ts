import { Failure } from '#/core/failure';

/**
 * A simulated world in which members book: a platform that forgets request ids after half a day, a bad network, phones
 * that sleep, with wrong clocks and full storage, and apps that can end at any moment. Time passes at once.
 * `choose` decides everything that can go more than one way, and 0 always means "no trouble". So tests can play all
 * short stories, and thousands of long ones.
 */
const SECOND = 1000;
export const MINUTE = 60 * SECOND;
export const HOUR = 60 * MINUTE;
/** For so long, the platform books only one of all requests with the same id. */
const MEMORY = 12 * HOUR;
const TIME_LIMIT = 15 * SECOND;

interface Clock {
  certainServerNow(): number | undefined;
  serverNow(): number;
  noteServerTime(date: string): void;
}

/** One start of the app, until it is closed. */
interface Run {
  clock: Clock;
  endedAt?: number;
}

export interface Phone {
  disk: Map<string, string>;
  isDiskFull: boolean;
  isOnline: boolean;
  /** How wrong its clock is, in milliseconds. */
  error: number;
  /** How long its steady clock has stood still. */
  stood: number;
  run: Run;
  /** The app ends after so many more steps. */
  stepsLeft?: number;
}

export interface Booking {
  at: number;
  requestId: string;
  phone: Phone;
}

interface Event {
  at: number;
  phone: Phone;
  run: Run | null;
  work: () => void;
}

export type Choose = (ways: number) => number;

export class World {
  now = Date.UTC(2027, 0, 4, 3);
  private events: Event[] = [];
  /** What the platform has booked. One booking of last week exists from the start. */
  readonly booked: Booking[] = [];
  private readonly answers = new Map<string, { at: number; answer: 'booked' | 'refused' | 'broken' }>();
  /** The platform books new requests but answers all of them with errors, retries too. Its lists also fail. */
  isFailing = false;
  /** The phone whose code is running. */
  phone!: Phone;
  /** What has happened. Read it to find out why a story ended badly. */
  readonly story: string[] = [];

  constructor(
    public choose: Choose,
    private readonly newClock: () => Clock,
  ) {
    this.phone = this.newPhone();
    this.booked.push({ at: this.now - 7 * 24 * HOUR, requestId: 'old', phone: this.newPhone() });
  }

  newPhone(): Phone {
    const run = { clock: this.newClock() };
    return { disk: new Map(), isDiskFull: false, isOnline: true, error: 0, stood: 0, run };
  }

  /** Ends the app on this phone, whatever it is doing. */
  end(phone: Phone): void {
    phone.run.endedAt ??= this.now;
    phone.stepsLeft = undefined;
  }

  start(phone: Phone): void {
    phone.run = { clock: this.newClock() };
  }

  note(text: string): void {
    this.story.push(`${new Date(this.now).toISOString().slice(8, 23)} ${text}`);
  }

  /** After an app has ended, nothing that it was waiting for arrives. */
  private later(delay: number, work: () => void, phone = this.phone, run: Run | null = phone.run): void {
    const at = this.now + delay;
    const index = this.events.findIndex((event) => event.at > at);
    this.events.splice(index < 0 ? this.events.length : index, 0, { at, phone, run, work });
  }

  sleep = (delay: number): Promise<void> => new Promise((resolve) => this.later(delay, resolve));

  private settled = () => new Promise((resolve) => setImmediate(resolve));

  /** Lets time pass, and runs everything that happens in it. */
  async pass(duration: number): Promise<void> {
    const end = this.now + duration;
    await this.settled();
    for (let [next] = this.events; next && next.at <= end; [next] = this.events) {
      this.events.shift();
      this.now = Math.max(this.now, next.at);
      if (next.run?.endedAt !== undefined) continue;
      this.phone = next.phone;
      if (next.run && next.phone.stepsLeft !== undefined && next.phone.stepsLeft-- === 0) {
        this.note('the app ends');
        this.end(next.phone);
        continue;
      }
      next.work();
      await this.settled();
    }
    this.now = end;
  }

  /** The phone sleeps: its app stands still, and so does its steady clock on some phones. */
  async rest(phone: Phone, duration: number): Promise<void> {
    await this.settled();
    const end = this.now + duration;
    for (const event of this.events) if (event.phone === phone && event.run) event.at = Math.max(event.at, end);
    this.events.sort((one, other) => one.at - other.at);
    await this.pass(duration);
    if (this.choose(2)) phone.stood += duration;
  }

  readonly disk = {
    getItem: async (key: string) => {
      const { phone } = this;
      await this.sleep(1);
      return phone.disk.get(key) ?? null;
    },
    setItem: async (key: string, value: string) => {
      const { phone } = this;
      await this.sleep(1);
      if (phone.isDiskFull) throw new Error('disk full');
      phone.disk.set(key, value);
      await this.sleep(1);
    },
  };

  /** What the platform does with a request when it arrives. */
  private receive(requestId: string, phone: Phone, isBroken = false) {
    const first = this.answers.get(requestId);
    if (first && this.now < first.at + MEMORY) return first.answer;
    const answer = isBroken ? 'broken' : 'booked';
    this.note(`booked ${requestId.slice(0, 4)}`);
    this.booked.push({ at: this.now, requestId, phone });
    this.answers.set(requestId, { at: this.now, answer });
    return answer;
  }

  private hear(phone: Phone): void {
    phone.run.clock.noteServerTime(new Date(this.now).toUTCString());
  }

  /** Sends a booking request. */
  async request(requestId: string): Promise<void> {
    const { phone } = this;
    if (!phone.isOnline) throw new Failure('unreachable', 'error_no_internet_connection');
    const lost = () => new Failure('cutOff', 'error_network_request_failed');
    const arrive = () => void this.receive(requestId, phone);
    const fate = this.isFailing ? 4 : this.choose(8);
    this.note(`request ${requestId.slice(0, 4)}: ${fate}`);
    switch (fate) {
      case 1: // The request is lost.
        await this.sleep(SECOND);
        throw lost();
      case 2: // The answer is lost.
        this.later(100, arrive, phone, null);
        await this.sleep(SECOND);
        throw lost();
      case 3: // The request arrives long after the app has given up.
        this.later([20 * SECOND, 3 * MINUTE, 25 * MINUTE][this.choose(3)]!, arrive, phone, null);
        await this.sleep(TIME_LIMIT);
        throw new Failure('cutOff', 'TIMED_OUT');
      case 4: // The platform books and then fails. A retry learns of the booking, or always fails in the same way.
        await this.sleep(100);
        this.receive(requestId, phone, this.isFailing || this.choose(2) === 1);
        await this.sleep(100);
        this.hear(phone);
        throw new Failure('cutOff', 'UNSPECIFIED_ERROR', { httpStatus: 500 });
      case 5: // The platform does not accept the request.
        await this.sleep(100);
        this.hear(phone);
        throw new Failure('unreachable', 'SERVICE_TEMPORARILY_UNAVAILABLE', { httpStatus: 503 });
      case 6: // The platform refuses, unless it has already booked.
        if (!this.answers.has(requestId)) this.answers.set(requestId, { at: this.now, answer: 'refused' });
        break;
      case 7: // The network is down when the answer comes, and for a while longer.
        this.later(100, arrive, phone, null);
        phone.isOnline = false;
        this.later(40 * SECOND, () => (phone.isOnline = true), phone, null);
        await this.sleep(SECOND);
        throw lost();
    }
    await this.sleep(100);
    const answer = this.receive(requestId, phone);
    await this.sleep(100);
    this.hear(phone);
    if (answer === 'refused') throw new Failure('refused', 'any');
    if (answer === 'broken') throw new Failure('cutOff', 'UNSPECIFIED_ERROR', { httpStatus: 500 });
  }

  /** Any request that books nothing. Its answer tells the platform's time. */
  async ask(): Promise<void> {
    const { phone } = this;
    await this.sleep(100);
    if (!phone.isOnline) throw new Failure('unreachable', 'error_no_internet_connection');
    this.hear(phone);
  }

  /** The times of all bookings, as in the platform's lists: in whole seconds, and perhaps outdated. */
  async list(): Promise<number[]> {
    await this.ask();
    const age = this.isFailing ? undefined : [0, 5 * SECOND, 10 * MINUTE, undefined][this.choose(4)];
    if (age === undefined) throw new Failure('cutOff', 'UNSPECIFIED_ERROR', { httpStatus: 500 });
    return this.booked.filter(({ at }) => at <= this.now - age).map(({ at }) => Math.floor(at / SECOND) * SECOND);
  }
}

/** A story with trouble at these choices, counted from its first one. */
export function withTroubles(troubles: ReadonlyMap<number, number>): Choose & { asked: number[] } {
  const asked: number[] = [];
  const choose = (ways: number) => {
    asked.push(ways);
    return Math.min(troubles.get(asked.length - 1) ?? 0, ways - 1);
  };
  return Object.assign(choose, { asked });
}

/** A different story for each seed. The same seed always gives the same story. */
export function byChance(seed: number, troubles = 0.35): Choose {
  let state = seed * 2654435761 + 1;
  const next = () => {
    state = (Math.imul(state ^ (state >>> 15), state | 1) + 0x6d2b79f5) | 0;
    return ((state ^ (state >>> 14)) >>> 0) / 2 ** 32;
  };
  return (ways) => (next() < troubles ? Math.floor(next() * ways) : 0);
}
