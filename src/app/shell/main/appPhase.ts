import { updateStatusMessages } from '#/action/inbox/inboxActions';
import { Analytics } from '#/core/analytics/Analytics';
import { NotificationService } from '#/core/notifications/NotificationService';
import { Timer } from '#/core/timer';
import { crashLog } from '#/platform/crashLog';
import type { AppPhase } from '#/platform/lifecycle.types';
import type { StoreAccess } from '#/store/thunk';

import { refreshCouponSummary } from './coupons';
import { isOnline } from './mainAccess';
import type { MessagePoll } from './messagePoll';
import type { PinCycle } from './pinCycle';

const TIME_FOR_A_TAP_TO_ARRIVE = 1500;
const TIME_FOR_OTHER_REQUESTS = 1000;

/** Keeps the member's data fresh over the times when the app is not in front. */
export class AppPhaseWork {
  /** Only a return from the background counts, not the phone's own passing dialogs. */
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

  /** At the start and at each return. */
  refresh(): void {
    const { user } = this.store.getState();
    if (!user.isLoggedIn) return;
    this.pin.resume();
    if (user.inboxId && isOnline(this.store)) void this.refreshMessages();
    // Also at the start: it may have been tapped while the splash stood.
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
