import { fetchMessageHeaders } from '#/action/inbox/inboxActions';
import { isLeaving } from '#/action/signIn/signOut';
import { Timer } from '#/core/timer';
import { FetchMessagesAction } from '#/store/actionTypes';
import type { StoreAccess } from '#/store/thunk';

const INTERVAL_FETCH_MESSAGE_HEADERS = 'intervalFetchMessageHeaders';
const FIRST_FETCH = 'firstFetch';
const PERIOD = 60_000;

/** Fetches new messages once a minute while a member is signed in. */
export class MessagePoll {
  constructor(private readonly store: StoreAccess) {}

  /** Never fails. */
  async fetch(): Promise<void> {
    const { dispatch, getState } = this.store;
    const { sessionId = '', inboxId } = getState().user;
    if (!inboxId || isLeaving()) return;
    try {
      await dispatch(fetchMessageHeaders(sessionId, inboxId));
    } catch {
      // This action counts the unread messages again.
      dispatch(FetchMessagesAction.of({ messages: [] }));
    }
  }

  /** Fetches once after `delay`, and starts the interval if it is not running. */
  fetchAfter(delay: number): void {
    Timer.setTimeout(
      this,
      FIRST_FETCH,
      () => {
        void this.fetch();
        if (!Timer.intervalExists(this, INTERVAL_FETCH_MESSAGE_HEADERS)) this.restart();
      },
      delay,
    );
  }

  /** Restarts the interval. The next fetch is in a minute. */
  restart(): void {
    Timer.setInterval(this, INTERVAL_FETCH_MESSAGE_HEADERS, () => this.tick(), PERIOD);
  }

  stop(): void {
    Timer.clearTimeout(this);
    Timer.clearInterval(this);
  }

  private tick(): void {
    if (this.store.getState().user.isLoggedIn) void this.fetch();
    else Timer.clearInterval(this);
  }
}
