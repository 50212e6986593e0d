import { DrawerActions } from '@react-navigation/native';
import { Keyboard } from 'react-native';

import { generatePin, getStatusByPin } from '#/action/session/pin';
import { getFieldsRegister } from '#/action/session/registrationForm';
import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { kindOf, nameOfError } from '#/core/failure';
import { NavigationService } from '#/core/navigation/NavigationService';
import { positionOf, switchTab } from '#/core/navigation/tabs';
import { Timer } from '#/core/timer';
import { sleep } from '#/core/utils/waiting';
import { announce } from '#/platform/announce';
import { lifecycle } from '#/platform/lifecycle';
import { R } from '#/resource/registry';
import { PinCheckedAction } from '#/store/actionTypes';
import { focusTitle } from '#/uikit/page/PageTitle';
import { isAppCovered, whenUncovered } from '#/uikit/popups/Layer';

import { type MainAccess, openPage } from './mainAccess';

const INTERVAL_STATUS_PIN = 'intervalStatusPin';
const PERIOD = 5000;
/** After a PIN's end, the app gives up once this many questions have got no answer. */
const LAST_QUESTIONS = 3;
/** This long after the PIN's end, the member may be doing something else. A check-in then only closes the card. */
const TIME_TO_MOVE = 60_000;

/** Position of the tab that shows the points of a check-in. Undefined if the edition has none. */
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

/** The same request is still running. Its answer will come. */
const isBeingAnswered = (error: unknown): boolean => nameOfError(error) === 'DUPLICATE_REQUEST';

/** The card that shows the PIN. */
export interface PinView {
  show(isShown: boolean): void;
  /** True while a new PIN is being fetched. */
  wait(isWaiting: boolean): void;
  /** Shows why there is no PIN. Undefined removes the message. */
  fail(message: string | undefined): void;
}

/**
 * The member shows a PIN at the till. While it is valid, this asks the platform whether a store has used it for a
 * check-in.
 */
export class PinCycle {
  /**
   * After a check-in, the app shows the points. Not if the member has opened a notification or link since they got the
   * PIN.
   */
  private mayMove = true;
  private isFetching = false;
  /** No check-in was seen since the last PIN. This stays true after the PIN's end, because an answer may come late. */
  private awaitsCheckIn = false;
  private questionsLeft = LAST_QUESTIONS;

  constructor(
    private readonly access: MainAccess,
    private readonly card: PinView,
  ) {}

  /** Shows the card. If there is no valid PIN, it fetches a new one. */
  async request(): Promise<void> {
    const { dispatch, getState } = this.access;
    this.card.show(true);
    if (this.isFetching) return;
    this.card.fail(undefined);
    if (this.isAlive()) return;
    // The card has just shown the end of a PIN. A till may have read it before.
    void this.ask();
    this.setFetching(true);
    try {
      await dispatch(generatePin(getState().user.sessionId ?? ''));
      this.mayMove = true;
      this.watch();
    } catch (error) {
      // A popup then asks the member to sign in again.
      if (kindOf(error) === 'expired') this.card.show(false);
      else if (!isBeingAnswered(error)) this.card.fail(ErrorMessageFactory.get(error));
    } finally {
      this.setFetching(false);
    }
  }

  /** Runs when the app comes back, because a store may have used the PIN in the meantime. */
  resume(): void {
    const { pin, notification } = this.access.getState();
    if (pin.isChecked) this.card.show(false);
    else if (pin.currentPIN) {
      if (notification.openedFromTray && notification.notif.id) this.mayMove = false;
      this.watch();
      void this.check();
    }
  }

  /** The member opens a notification or link, and a check-in must not take them away from there. */
  giveWay(): void {
    this.mayMove = false;
    this.card.show(false);
  }

  stop(): void {
    this.awaitsCheckIn = false;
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
    this.awaitsCheckIn = true;
    this.questionsLeft = LAST_QUESTIONS;
    Timer.setInterval(this, INTERVAL_STATUS_PIN, () => void this.check(), PERIOD);
  }

  /** Asks about the PIN while it is valid, and after its end until there is an answer. Then the PIN is forgotten. */
  private async check(): Promise<void> {
    const { dispatch, getState } = this.access;
    const { pin, connection } = getState();
    const isOver = !this.isAlive();
    // The last question must be answered, so it waits for the connection and for the app to come back.
    if (isOver && (!connection.isConnected || lifecycle.phase() === 'background')) return;
    const isAnswered = await this.ask();
    // The member may have got the next PIN meanwhile.
    if (!isOver || getState().pin.currentPIN !== pin.currentPIN) return;
    if (!isAnswered && --this.questionsLeft > 0) return;
    Timer.clearInterval(this);
    dispatch(PinCheckedAction.of({ isUnknownPin: true }));
  }

  /** Asks once whether a till has read the PIN. Returns whether there was an answer. */
  private async ask(): Promise<boolean> {
    const { dispatch, getState } = this.access;
    const { user, pin } = getState();
    if (!user.sessionId || !pin.currentPIN) return true;
    const isAnswered = await dispatch(getStatusByPin(user.sessionId, pin.currentPIN)).then(
      () => true,
      () => false,
    );
    // Two requests can overlap. Only the first answer counts.
    if (getState().pin.isChecked && this.awaitsCheckIn) this.finish(pin.expiredTime);
    return isAnswered;
  }

  private finish(endOfPin: number): void {
    this.stop();
    this.card.show(false);
    announce(R.I18n.t('checked_in'));
    if (!this.mayMove || Date.now() > endOfPin + TIME_TO_MOVE) return;
    Keyboard.dismiss();
    this.access.navigation.dispatch(DrawerActions.closeDrawer());
    openTabAfterCheckedIn(this.access);
    void this.readPage();
    void this.completeRegistration();
  }

  /** Screen readers begin at the page's title, once the card has returned them to the control that opened it. */
  private async readPage(): Promise<void> {
    await whenUncovered();
    await sleep(0);
    if (!isAppCovered()) focusTitle();
  }

  /** Stores can also check in members who have not filled in the registration form yet. */
  private async completeRegistration(): Promise<void> {
    const { dispatch, getState } = this.access;
    const { user, pin } = getState();
    const { customer, retailerId, storeId, retailerName: title } = pin;
    if (NavigationService.getArrayCurrentRouteState().includes('Register')) return;
    const isAskedByRetailer =
      R.Constants.registerViaRetailer && customer && !customer.dataRegistered && !customer.finishRegistrationData;
    if (!isAskedByRetailer) {
      if (!user.isDataRegistered) openPage(this.access, 'Register');
      return;
    }
    if (!retailerId) return;
    const answer = await dispatch(getFieldsRegister(retailerId)).catch(() => undefined);
    if (answer?.data.customerData?.length) openPage(this.access, 'Register', { retailerId, storeId, title });
  }
}
