import { HOUR, MINUTE, type Phone, type World } from './world';

/** No request id may be sent for longer than this. */
const ID_LIFE = 11 * HOUR;
/** How exactly the app knows when the member has pressed. */
const CLOCK_ERROR = 7000;
/** Between hearing the outcome and wanting the same once more. */
const PAUSE = 2 * CLOCK_ERROR;
const READING_TIME = 500;
/** How long a card can lie over the app, which a popup waits for. */
export const LONGEST_CARD = 5 * MINUTE;

/** What a member hears of a wish. "stuck" and "lost": nobody knows, and they may begin anew. They may hear more later. */
export type Told = 'booked' | 'refused' | 'stuck' | 'lost';
const isDoubted = ({ told }: Wish) => told === 'stuck' || told === 'lost';
/**
 * What the page says after a press. "unsent": the member has only looked at the page. "nothing": news tell of this press,
 * or of an earlier one.
 */
export type Said = 'booked' | 'refused' | 'unknown' | 'unsent' | 'nothing';

/** The app as the member sees it. Its news come through `Member.read`. */
export interface App {
  press(isThere: () => boolean): Promise<Said>;
  /** What the main screen does when it opens, and when the connection is back. */
  look(): void;
}
export type StartApp = (member: Member) => App;

/** Something that the member wants once, no matter how often they have to press. */
interface Wish {
  pressedAt: number[];
  /** All request ids that were sent for it. */
  ids: Set<string>;
  told?: Told;
  /** Told by the platform's lists, which may mean a booking of the member's other phone. */
  isByNews?: boolean;
}

/** Presses until the outcome is told, and believes it. Later the member wants the same once more. */
export class Member {
  readonly faults: string[] = [];
  private readonly wishes: Wish[] = [];
  private readonly firstUse = new Map<string, number>();
  private heardAt = -Infinity;
  /** When a page has told the outcome. A tap on it just then was meant for the press before. */
  private saidAt = -Infinity;
  /** The app could not note that the member has heard the outcome. */
  private isExcused = false;
  /** A popup lies over the app. */
  private isReading = false;
  private app: App;

  constructor(
    readonly world: World,
    private readonly start: StartApp,
    readonly phone: Phone = world.phone,
  ) {
    world.phone = phone;
    this.app = start(this);
  }

  /** The wish whose outcome the member does not know yet. */
  get wish(): Wish | undefined {
    return this.wishes.find(({ told }) => !told);
  }

  private want(): Wish {
    const wish = { pressedAt: [this.world.now], ids: new Set<string>() };
    this.wishes.push(wish);
    return wish;
  }

  /** All booking requests go through here. */
  send = (requestId: string): Promise<void> => {
    const { now } = this.world;
    if (!this.firstUse.has(requestId)) {
      this.firstUse.set(requestId, now);
      (this.wish ?? this.wishes.at(-1))?.ids.add(requestId);
    }
    if (now - this.firstUse.get(requestId)! > ID_LIFE) this.faults.push('an old id was sent');
    return this.world.request(requestId);
  };

  private hear(wish: Wish, told: Told, isByNews = false): void {
    this.world.note(`told ${told}`);
    this.heardAt = this.world.now;
    // Nothing is noted for a press that was refused at once.
    this.isExcused = this.phone.isDiskFull || (this.isExcused && told === 'refused');
    if (!wish.told || isDoubted(wish)) Object.assign(wish, { told, isByNews });
  }

  /** Reads a popup about what was wanted at this time. Returns whether the member wants the same once more. */
  async read(told: Told, since: number, mayRepeat: boolean): Promise<boolean> {
    this.isReading = true;
    await this.world.sleep(READING_TIME);
    this.isReading = false;
    const isMeant = ({ pressedAt }: Wish) => pressedAt.some((at) => Math.abs(at - since) < CLOCK_ERROR);
    const meant = this.wishes.filter(isMeant);
    const wish = meant.find((one) => !one.told) ?? meant.find(isDoubted) ?? meant[0];
    if (!wish) this.faults.push('news of something that was never wanted');
    else this.hear(wish, told, true);
    const isRepeating = mayRepeat && !this.wish && this.world.choose(2) === 1;
    if (isRepeating) this.want();
    return isRepeating;
  }

  press(isLeaving = false): void {
    const { world, phone } = this;
    if (phone.run.endedAt !== undefined) this.reopen();
    const isExcused = this.isExcused || this.wishes.some(isDoubted);
    const sinceHeard = world.now - this.heardAt;
    const isSecondTap = world.now < this.saidAt + READING_TIME;
    if (this.isReading || (!this.wish && !isSecondTap && sinceHeard < PAUSE)) return;
    const isNew = !this.wish;
    const wish = this.wish ?? (isSecondTap ? undefined : this.want());
    wish?.pressedAt.push(world.now);
    world.note('press');
    world.phone = phone;
    void this.app
      .press(() => !isLeaving)
      .then((said) => {
        world.note(`said ${said}`);
        if (!wish || said === 'unknown' || (isLeaving && said !== 'nothing')) return;
        if (said !== 'nothing' && said !== 'unsent') this.saidAt = world.now;
        if (said === 'booked' || said === 'refused') return this.hear(wish, said);
        if (wish.ids.size > 0 || (said === 'nothing' && !isNew)) return;
        wish.told = 'refused';
        if (said === 'nothing' && !isExcused) this.faults.push('a new wish was held up by a known one');
      });
  }

  look(): void {
    if (this.phone.run.endedAt !== undefined) return this.reopen();
    this.world.phone = this.phone;
    this.app.look();
  }

  reopen(): void {
    const { world, phone } = this;
    world.note('reopen');
    world.end(phone);
    // What was shown in the very last moment may come again.
    this.isExcused ||= phone.run.endedAt! < this.heardAt + 10;
    world.start(phone);
    world.phone = phone;
    this.isReading = false;
    this.app = this.start(this);
    this.look();
  }

  /** Call it when nothing more can arrive. Payment pages do not tell that nothing was booked. */
  close(isPage: boolean): readonly string[] {
    const { booked } = this.world;
    for (const { told, isByNews, ids, pressedAt } of this.wishes) {
      const times = booked.filter(({ requestId }) => ids.has(requestId)).length;
      const isOther = ({ at, phone }: (typeof booked)[0]) => phone !== this.phone && at > pressedAt[0]! - CLOCK_ERROR;
      const mayBeOther = isByNews && booked.some(isOther);
      if (times > 1) this.faults.push('booked twice');
      if (told === 'booked' && !times && !mayBeOther) this.faults.push('told "booked", but it was not');
      if (told === 'refused' && times) this.faults.push('told "not booked", but it was');
      if (!told && (isPage ? times : ids.size)) this.faults.push('never told');
    }
    return this.faults;
  }
}

/** One of the things that can happen next. */
async function happen(member: Member, other: Member | undefined, isPage: boolean): Promise<unknown> {
  const { world, phone } = member;
  const { choose } = world;
  const way = choose(other ? 12 : 10);
  world.note(`-- ${way}`);
  switch (way) {
    case 0:
      return member.press();
    case 1: // A second press.
      member.press();
      await world.pass([0, 200, 5000][choose(3)]!);
      return member.press();
    case 2: // The app ends after any step.
      phone.stepsLeft = choose(40) || undefined;
      member.press();
      await world.pass([1000, 30_000][choose(2)]!);
      return member.reopen();
    case 3: // The network fails in the middle.
      member.press();
      await world.pass([50, 150][choose(2)]!);
      phone.isOnline = false;
      await world.pass([8000, 3 * HOUR][choose(2)]!);
      phone.isOnline = true;
      return member.look();
    case 4: // The member changes the phone's clock, perhaps in the middle.
      if (choose(2)) member.press();
      await world.pass(500);
      phone.error += [5, -5, 26 * 60, -26 * 60][choose(4)]! * MINUTE;
      return undefined;
    case 5: // The storage is full for a while, and the member may close the app.
      phone.isDiskFull = true;
      member.press();
      await world.pass(2000);
      if (choose(2)) member.reopen();
      await world.pass(MINUTE);
      phone.isDiskFull = false;
      return undefined;
    case 6: // The phone sleeps, perhaps in the middle, and the member presses as soon as it wakes up.
      if (choose(2)) member.press();
      await world.pass(choose(2) * 150);
      await world.rest(phone, [31 * MINUTE, 10.9 * HOUR, 25 * HOUR, 72 * HOUR][choose(4)]!);
      return member.press();
    case 7: // The app was closed for as long.
      if (choose(2)) member.press();
      await world.pass(choose(2) * 150);
      world.end(phone);
      await world.pass([31 * MINUTE, 10.9 * HOUR, 25 * HOUR, 72 * HOUR][choose(4)]!);
      return member.press();
    case 8: // The member leaves the page before the answer, and perhaps the app before the news.
      member.press(true);
      if (choose(2)) {
        await world.pass([3000, 700][choose(2)]!);
        member.reopen();
      }
      return undefined;
    case 9: {
      // The platform has trouble, not the network. The member presses again and again, and then has to get on.
      phone.isOnline = true;
      world.isFailing = true;
      member.press();
      const { wish } = member;
      for (let presses = 0; presses < 3; presses++) {
        await world.pass(9000);
        member.press();
      }
      await world.pass(9000 + LONGEST_CARD);
      if (wish && member.wish === wish && !isPage) member.faults.push('kept waiting');
      world.isFailing = false;
      return undefined;
    }
    case 10: // The member wants the same on another phone.
      return other?.press();
    case 11: // On both at once.
      member.press();
      await world.pass(0);
      return other?.press();
  }
}

/**
 * Plays a story to its end, and returns what went wrong. `isPage`: the member pays on a web page, which opens only when
 * the platform's lists can be had.
 */
export async function tell(
  world: World,
  start: StartApp,
  steps: number,
  { hasOnePhone = false, isPage = false } = {},
): Promise<readonly string[]> {
  const member = new Member(world, start);
  const other = hasOnePhone ? undefined : new Member(world, start, world.newPhone());
  const members = other ? [member, other] : [member];
  const look = async () => {
    for (const one of members) {
      one.look();
      await world.pass(1);
    }
  };
  await look();
  for (let step = 0; step < steps; step++) {
    await happen(member, other, isPage);
    await world.pass([MINUTE, 5000, 11 * MINUTE][world.choose(3)]!);
    await look();
    await world.pass(2000);
  }
  // From now on, nothing goes wrong.
  world.choose = () => 0;
  await look();
  await world.pass(3 * HOUR);
  for (const one of members) {
    one.press();
    await world.pass(MINUTE);
    if (one.wish) one.faults.push('no way on');
  }
  return members.flatMap((one) => one.close(isPage));
}
