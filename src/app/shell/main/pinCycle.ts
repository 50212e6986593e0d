import { DrawerActions } from '@react-navigation/native';
import { Keyboard } from 'react-native';

import { getFieldsRegister } from '#/action/session/accountServices';
import { generatePin, getStatusByPin } from '#/action/session/pin';
import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { kindOf, nameOfError } from '#/core/failure';
import { NavigationService } from '#/core/navigation/NavigationService';
import { positionOf, switchTab } from '#/core/navigation/tabs';
import { Timer } from '#/core/timer';
import { R } from '#/resource/registry';

import { type MainAccess, openPage } from './mainAccess';

const INTERVAL_STATUS_PIN = 'intervalStatusPin';
const PERIOD = 5000;

/** The tab that shows what a check-in brought; nothing when the edition has none. */
export function tabAfterCheckIn(currentTab: number): number | undefined {
  const candidates = R.Enums.TAB_REDIRECT_CHECKEDIN ?? [positionOf('POINT') ?? positionOf('HOME')];
  return candidates.includes(currentTab) ? currentTab : candidates.find((position) => position !== undefined);
}

export function openTabAfterCheckedIn({ currentTab }: Pick<MainAccess, 'currentTab'>): void {
  const target = tabAfterCheckIn(currentTab());
  if (target === undefined) return;
  if (target !== currentTab()) switchTab(target);
  NavigationService.popToTop();
}

/** The platform is still busy with the same question; its answer will come. */
const isBeingAnswered = (error: unknown): boolean => nameOfError(error) === 'DUPLICATE_REQUEST';

/** The card that shows the number. */
export interface PinView {
  show(isShown: boolean): void;
  /** A new number is on its way. */
  wait(isWaiting: boolean): void;
  /** Why none has come; nothing once it is asked for again. */
  fail(message: string | undefined): void;
}

/**
 * The member shows a number at the till, and while it lives the platform is asked whether a store has checked
 * them in with it.
 */
export class PinCycle {
  /** A check-in leads to its tab, unless the member has followed a notification since they got the number. */
  private mayMove = true;
  private isFetching = false;

  constructor(
    private readonly access: MainAccess,
    private readonly card: PinView,
  ) {}

  /** Shows the card, with a new number when there is none that lives. */
  async request(): Promise<void> {
    const { dispatch, getState } = this.access;
    this.card.show(true);
    if (this.isFetching) return;
    this.card.fail(undefined);
    if (this.isAlive()) return;
    this.setFetching(true);
    try {
      await dispatch(generatePin(getState().user.sessionId ?? ''));
      this.mayMove = true;
      this.watch();
    } catch (error) {
      // The popup that leads to the sign-in follows.
      if (kindOf(error) === 'expired') this.card.show(false);
      else if (!isBeingAnswered(error)) this.card.fail(ErrorMessageFactory.get(error));
    } finally {
      this.setFetching(false);
    }
  }

  /** After the app was away: a store may have used the number meanwhile. */
  resume(): void {
    const { pin, notification } = this.access.getState();
    if (pin.isChecked) this.card.show(false);
    else if (this.isAlive()) {
      if (notification.openedFromTray && notification.notif.id) this.mayMove = false;
      this.watch();
      void this.ask();
    }
  }

  /** The member follows a notification: that is where they want to be. */
  giveWay(): void {
    this.mayMove = false;
    this.card.show(false);
  }

  stop(): void {
    Timer.clearInterval(this);
  }

  private setFetching(isFetching: boolean): void {
    this.isFetching = isFetching;
    this.card.wait(isFetching);
  }

  private isAlive(): boolean {
    const { user, pin } = this.access.getState();
    return user.isLoggedIn && Boolean(pin.currentPIN) && Date.now() <= pin.expiredTime;
  }

  private watch(): void {
    const tick = () => (this.isAlive() ? void this.ask() : this.stop());
    Timer.setInterval(this, INTERVAL_STATUS_PIN, tick, PERIOD);
  }

  private async ask(): Promise<void> {
    const { dispatch, getState } = this.access;
    const { user, pin } = getState();
    if (!user.sessionId || !pin.currentPIN) return;
    // After a failure the next question may get through.
    await dispatch(getStatusByPin(user.sessionId, pin.currentPIN)).catch(() => undefined);
    // Only the first of two answers finds the cycle running.
    if (getState().pin.isChecked && Timer.intervalExists(this, INTERVAL_STATUS_PIN)) this.finish();
  }

  private finish(): void {
    this.stop();
    this.card.show(false);
    if (!this.mayMove) return;
    Keyboard.dismiss();
    this.access.navigation.dispatch(DrawerActions.closeDrawer());
    openTabAfterCheckedIn(this.access);
    void this.completeRegistration();
  }

  /** Stores also check in members who have yet to fill in the registration form. */
  private async completeRegistration(): Promise<void> {
    const { dispatch, getState } = this.access;
    const { user, pin } = getState();
    const { customer, retailerId, storeId, retailerName: title } = pin;
    if (NavigationService.getArrayCurrentRouteState().includes('Register')) return;
    const isAskedByRetailer =
      R.Constants.registerViaRetailer && customer && !customer.dataRegistered && !customer.finishRegistrationData;
    if (!isAskedByRetailer) {
      if (!user.isDataRegistered) openPage(this.access)('Register');
      return;
    }
    if (!retailerId) return;
    const answer = await dispatch(getFieldsRegister(retailerId)).catch(() => undefined);
    if (answer?.data.customerData?.length) openPage(this.access)('Register', { retailerId, storeId, title });
  }
}
