import { EventListener } from './EventListener';

export interface AppEvents {
  /** True once the data that screens need at start has arrived, such as the store list. */
  FINISH_LOADING_REQUIRED_API: boolean;
  SHOW_COUPON_QR_COUNTDOWN_POPUP: { isShowing: boolean; isCountingFinished?: boolean };
  /** While not "free", incoming push messages wait and numbers do not animate. */
  EARN_POINT_THREAD: { status: 'free' | 'scanning' | 'animation' };
  /** A Quarvel page was closed. The member may have earned points or used a coupon there. */
  QuarvelWebViewClosed: undefined;
}

/** Keeps its values and listeners across sign-out. */
export const eventListener = new EventListener<AppEvents>({
  FINISH_LOADING_REQUIRED_API: false,
  SHOW_COUPON_QR_COUNTDOWN_POPUP: { isShowing: false, isCountingFinished: true },
  EARN_POINT_THREAD: { status: 'free' },
});
