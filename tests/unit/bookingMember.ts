import { MINUTE, type Phone, type World } from './world';

/** The app must not give up on a booking earlier than this. */
const LIFE = 12 * 60 * MINUTE;
const READING_TIME = 500;
/** Popups with a choice take longer. */
const THINKING_TIME = 5000;

/** What the app can tell a member about a booking. */
export type Told =
  | 'used'
  /** One booking, which also answers an earlier try. */
  | 'settled'
  | 'not used'
  | 'unknown'
  /** The platform's lists contain the booking. */
  | 'found'
  /** The platform does not give the outcome, and its lists do not contain the booking. */
  | 'stuck'
  /** The outcome will never be known. */
  | 'lost';

/** The app as the member sees it. News that come later are first `learned` by the app and then `read` by the member. */
export interface App {
  press(isThere: () => boolean): Promise<Told>;
  /** What the main screen does regularly, and when the connection is back. */
  look(): Promise<unknown>;
}
export type StartApp = (member: Member) => App;

/** Something that the member wants once, no matter how often they have to press. */
interface Wish {
  since: number;
  /** All request ids that were sent for it. */
  ids: Set<string>;
  /** Request ids that were sent before the app said that nothing is booked. */
  denied: Set<string>;
}

/** Presses, believes what the app says, and records where the app was wrong. */
export class Member {
  readonly faults: string[] = [];
  private readonly wishes: Wish[] = [];
  private wish?: Wish;
  private heardAt = 0;
  /** A popup lies over the app. */
  private isReading = false;
  /** The app knows something that the member has yet to hear. */
  private isUninformed = false;
  /** The times that the platform's lists have shown to the app. */
  private readonly listed = new Set<number>();
  fulfilled = 0;
  private app: App;

  constructor(
    readonly world: World,
    private readonly start: StartApp,
    readonly phone: Phone = world.phone,
  ) {
    this.app = start(this);
  }

  /** All booking requests go through here. */
  send = (requestId: string): Promise<void> => {
    for (const { denied } of this.wishes) denied.delete(requestId);
    if (!this.wishes.some(({ ids }) => ids.has(requestId))) this.wish?.ids.add(requestId);
    return this.world.request(requestId);
  };

  /** The platform's lists, as the app reads them. */
  find = async (since: number): Promise<readonly number[]> => {
    const times = (await this.world.list()).filter((at) => at >= since);
    times.forEach((at) => this.listed.add(at));
    return times;
  };

  private bookedFor = ({ ids }: Wish): number => this.world.booked.filter(({ requestId }) => ids.has(requestId)).length;

  /** `bookedAt`: the booking times that the app reports. */
  hear = (told: Told, bookedAt: readonly number[] = []): void => {
    const { wish } = this;
    this.world.note(`told ${told}`);
    // The member already knows it, or never asked.
    if (!wish) return;
    const booked = this.bookedFor(wish);
    if (told === 'found') {
      const uses = bookedAt.map((time) => this.world.booked.find(({ at }) => Math.abs(at - time) < 1000));
      if (uses.includes(undefined)) this.faults.push('told of a use that never was');
      // The member can tell this booking from earlier ones, and from those of their other phone.
      if (uses.some((use) => use && use.phone === this.phone && use.at >= wish.since)) this.fulfil();
      return;
    }
    const isOfEarlier = told === 'settled' && !booked && this.wishes.some((other) => this.bookedFor(other) > 0);
    if (told === 'unknown' || isOfEarlier) return;
    if (told === 'not used') {
      if (booked) this.faults.push('told "not used" when it was');
      wish.ids.forEach((id) => wish.denied.add(id));
      return;
    }
    if (!booked) this.faults.push('told "used" when it was not');
    this.fulfil();
  };

  private fulfil(): void {
    this.wish = undefined;
    this.fulfilled++;
  }

  /** The next press starts another booking. This is only right if the lists have not shown the first one. */
  private beginAnew(): void {
    const { wish, world, listed } = this;
    const isListed = world.booked.some(
      ({ at, requestId }) => wish?.ids.has(requestId) && listed.has(Math.floor(at / 1000) * 1000),
    );
    if (!isListed) this.wish = undefined;
  }

  /** The app has found out the outcome. It may be closed before the member reads it. */
  learned(told: Told): void {
    this.world.note(`learned ${told}`);
    this.isUninformed = true;
    if (told !== 'lost') return;
    if (this.wish && this.world.now < this.wish.since + LIFE) this.faults.push('given up too early');
    this.beginAnew();
  }

  /** A popup waits for its turn, and sometimes until the member has closed a card. */
  hasTime = (): Promise<void> => this.world.sleep([1000, 5 * MINUTE][this.world.choose(2)]!);

  /** Returns whether the member begins anew. */
  async read(told: Told, bookedAt: readonly number[], mayBeginAnew: boolean): Promise<boolean> {
    this.isReading = true;
    await this.world.sleep(mayBeginAnew ? THINKING_TIME : READING_TIME);
    this.isReading = false;
    this.isUninformed = false;
    if (told !== 'lost' && told !== 'stuck') this.hear(told, bookedAt);
    const isBeginningAnew = mayBeginAnew && this.wish !== undefined;
    if (isBeginningAnew) this.beginAnew();
    return isBeginningAnew;
  }

  /** A member who wants nothing starts a new wish. But nobody presses while they are still reading. */
  press(isLeaving = false): void {
    if (this.isReading || this.world.now < this.heardAt + READING_TIME) return;
    this.isUninformed = false;
    if (!this.wish) {
      this.wish = { since: this.world.now, ids: new Set(), denied: new Set() };
      this.wishes.push(this.wish);
    }
    this.world.note('press');
    this.world.phone = this.phone;
    // If the app ends before the member has read the message, they do not know it.
    const read = async (told: Told) => {
      if (isLeaving) return;
      await this.world.sleep(READING_TIME);
      this.heardAt = this.world.now;
      this.hear(told);
    };
    void this.app.press(() => !isLeaving).then(read);
  }

  look(): void {
    this.world.phone = this.phone;
    void this.app.look();
  }

  restart(): void {
    this.world.note('restart');
    this.world.restart(this.phone);
    this.isReading = false;
    this.world.phone = this.phone;
    this.app = this.start(this);
    this.look();
  }

  /** Call it when the app has had enough time to tell everything. */
  rest(): void {
    if (this.isUninformed) this.faults.push('never told');
  }

  /** Call it when nothing more can arrive. */
  close(): readonly string[] {
    for (const wish of this.wishes) {
      if (this.bookedFor(wish) > 1) this.faults.push('booked twice');
      if (this.world.booked.some(({ requestId }) => wish.denied.has(requestId))) {
        this.faults.push('told "not used", and then it was');
      }
    }
    return this.faults;
  }
}

/** One of the things that can happen next. */
async function happen(member: Member, ways: number): Promise<void> {
  const { world, phone } = member;
  const { choose } = world;
  const way = choose(ways);
  world.note(`-- ${way}`);
  switch (way) {
    case 0:
      return member.press();
    case 1: // A second press.
      member.press();
      await world.pass([0, 200, 5000][choose(3)]!);
      return member.press();
    case 2: // The app is closed in the middle.
      member.press();
      await world.pass([1, 3, 150, 250, 1500, 20_000][choose(6)]!);
      return member.restart();
    case 3: // The network fails in the middle.
      member.press();
      await world.pass([50, 150][choose(2)]!);
      phone.isOnline = false;
      await world.pass([8000, 3 * 60 * MINUTE][choose(2)]!);
      phone.isOnline = true;
      return member.look();
    case 4: // The member changes the phone's clock, perhaps in the middle.
      if (choose(2)) member.press();
      await world.pass(500);
      phone.error += [5, -5, 26 * 60, -26 * 60][choose(4)]! * MINUTE;
      return;
    case 5: // The storage is full for a while, and the member may close the app.
      phone.isDiskFull = true;
      member.press();
      await world.pass(2000);
      if (choose(2)) member.restart();
      await world.pass(MINUTE);
      phone.isDiskFull = false;
      return;
    case 6:
      return world.pass(31 * MINUTE);
    case 7:
      return world.pass(25 * 60 * MINUTE);
    case 8: // Another phone of the same member books the same thing.
      world.booked.push({ at: world.now, requestId: `other ${world.now}`, phone: world.newPhone() });
      return;
    case 9: // The member leaves the page before the answer, and perhaps the app before the news.
      member.press(true);
      if (choose(2)) {
        await world.pass([3000, 700][choose(2)]!);
        member.restart();
      }
      return;
    case 10: // The platform has trouble. The member presses again.
      world.isFailing = true;
      member.press();
      await world.pass(9000);
      member.press();
      await world.pass(9000);
      world.isFailing = false;
      return;
  }
}

/** Plays a story to its end, and returns what went wrong. `isAlone`: the member has no other phone. */
export async function tell(world: World, start: StartApp, steps: number, isAlone = false): Promise<readonly string[]> {
  const member = new Member(world, start);
  member.look();
  for (let step = 0; step < steps; step++) {
    await happen(member, isAlone ? 8 : 11);
    await world.pass([MINUTE, 5000, 11 * MINUTE][world.choose(3)]!);
    member.look();
    await world.pass(2000);
  }
  // From now on, nothing goes wrong.
  world.choose = () => 0;
  member.look();
  await world.pass(61 * MINUTE);
  member.rest();
  const { fulfilled } = member;
  for (let presses = 0; presses < 5 && member.fulfilled === fulfilled; presses++) {
    member.press();
    await world.pass(MINUTE);
  }
  if (member.fulfilled === fulfilled) member.faults.push('no way on');
  await world.pass(MINUTE);
  return member.close();
}
