import { updateStatusMessages } from '#/action/inbox/inboxActions';
import { Analytics } from '#/core/analytics/Analytics';
import { NotificationService } from '#/core/notifications/NotificationService';
import { Timer } from '#/core/timer';
import { crashLog } from '#/platform/crashLog';
import type { AppPhase } from '#/platform/lifecycle.types';
import type { StoreAccess } from '#/store/thunk';

import { refreshCouponSummary } from './coupons';
import type { MessagePoll } from './messagePoll';
import type { PinCycle } from './pinCycle';

const TIME_FOR_A_TAP_TO_ARRIVE = 1500;
const TIME_FOR_OTHER_REQUESTS = 1000;

/** Updates the member's data when the app comes back from the background. */
export class AppPhaseWork {
  /** The last phase. After 'inactive', the app was not in the background: the phone only showed a dialog over it. */
  private phase: AppPhase = 'inactive';

  constructor(
    private readonly store: StoreAccess,
    private readonly messages: MessagePoll,
    private readonly pin: PinCycle,
  ) {}

  onPhase(phase: AppPhase): void {
    if (phase !== 'active') {
      crashLog.log(`app_pause_${phase}`);
      this.store.dispatch({ type: 'GO_BACKGROUND' });
    } else if (this.phase !== 'inactive') this.comeBack();
    this.phase = phase;
  }

  /** Runs at the start and whenever the app comes back. */
  refresh(): void {
    const { user, connection } = this.store.getState();
    if (!user.isLoggedIn) return;
    this.pin.resume();
    if (user.inboxId && connection.isConnected) void this.refreshMessages();
    // Also at the start, because a notification can be tapped during the splash.
    NotificationService.getScheduledNotification()?.handle();
  }

  stop(): void {
    Timer.clearTimeout(this);
  }

  private comeBack(): void {
    crashLog.log('app_resume');
    Analytics.trackingRoute();
    if (!this.store.getState().user.isLoggedIn) return;
    this.refresh();
    // A coupon notification fetches the coupons itself.
    if (NotificationService.getScheduledNotification()?.isCoupon) return;
    Timer.setTimeout(
      this,
      'couponSummary',
      () => {
        if (NotificationService.getScheduledNotification()?.isCoupon) return;
        Timer.setTimeout(this, 'couponSummary', () => refreshCouponSummary(this.store), TIME_FOR_OTHER_REQUESTS);
      },
      TIME_FOR_A_TAP_TO_ARRIVE,
    );
  }

  private async refreshMessages(): Promise<void> {
    this.messages.restart();
    await this.store.dispatch(updateStatusMessages()).catch(() => undefined);
    // A tapped notification fetches the messages itself.
    if (!NotificationService.getScheduledNotification()) await this.messages.fetch();
  }
}
