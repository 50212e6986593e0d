import { EventListener } from './EventListener';

export interface AppEvents {
  /** The data that screens need at start (the store list and its companions) is there. */
  FINISH_LOADING_REQUIRED_API: boolean;
  SHOW_COUPON_QR_COUNTDOWN_POPUP: { isShowing: boolean; isCountingFinished?: boolean };
  /** While not "free", incoming push messages wait and numbers do not animate. */
  EARN_POINT_THREAD: { status: 'free' | 'scanning' | 'animation' };
  /** A page of the tap service has gone, on which the member may have earned points or used a coupon. */
  QuarvelWebViewClosed: undefined;
}

/** Keeps its values and listeners across sign-out. */
export const eventListener = new EventListener<AppEvents>({
  FINISH_LOADING_REQUIRED_API: false,
  SHOW_COUPON_QR_COUNTDOWN_POPUP: { isShowing: false, isCountingFinished: true },
  EARN_POINT_THREAD: { status: 'free' },
});
