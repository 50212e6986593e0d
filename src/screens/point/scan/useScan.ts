/*
 * Turns the texts that the camera reports into bookings, searches or page changes, one at a time.
 * `read` filters the reports and marks one as taken, `act` picks the job for the mode, and `run`
 * performs it and hands errors to `fail`, while results go through `succeed`. The mutable `work`
 * object links these steps with the focus effect: leaving the screen cancels a job that still
 * waits, but not one under way. On unmount the effect emits 'animation' or 'free', which replaces
 * the 'scanning' that `bookVisit` emitted.
 */
import { StackActions } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useContext, useEffect, useRef, useState } from 'react';

import { CouponMultipleUsageContext } from '#/app/gate/appContexts';
import { editionInForce } from '#/core/appInfo';
import { requireConnection } from '#/core/connectionCheck';
import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { eventListener } from '#/core/events/appEvents';
import { Failure, nameOfError } from '#/core/failure';
import { Popup } from '#/core/handles/popup';
import { Toast } from '#/core/handles/toast';
import { useAppStore } from '#/core/hooks/useAppStore';
import { useIsMounted } from '#/core/hooks/useIsMounted';
import type { Routes } from '#/core/navigation/routes';
import { crashLog } from '#/platform/crashLog';
import { R } from '#/resource/registry';
import { cardNumberOf } from '#/store/selectors/cardNumber';
import { currentAccountId } from '#/store/selectors/membership';

import type { ScanParameters } from '../routes';
import {
  bookProduct,
  bookVisit,
  earnsPoints,
  findFriend,
  findMember,
  findStore,
  isImmediate,
  prepareVisit,
  type ScanJob,
} from './scanModes';
import { readScannedText } from './scannedText';

/** Time for the member to turn away from a wrong code, or to leave. */
const STEADY = 1000;
/**
 * Pause after the member's own code, so that the camera does not search for it again at once.
 */
const OWN_CODE_REST = 500;
/**
 * Must stay below LEAVE_AFTER: the opener gets its result at 600 ms, and the screen closes at 650
 * ms.
 */
const TELL_AFTER = 600;
const LEAVE_AFTER = 650;
/** By then, the camera has closed and the member sees the new points. */
const CELEBRATE_AFTER = 300;

/** What the surrounding stack passes to the screen. */
export interface ScanHost {
  callback?: (command?: string) => void;
  /** The stack closes the screen. */
  selfBack?: boolean;
}

interface Surroundings {
  navigation: StackNavigationProp<Routes, 'ScanQR'>;
  parameters: ScanParameters;
  host: ScanHost;
}

/** Processes scanned codes. The camera reports a code many times, so reports are ignored while one is being processed. */
export function useScan({ navigation, parameters, host }: Surroundings) {
  const { mode } = parameters;
  const store = useAppStore();
  const coupon = useContext(CouponMultipleUsageContext);
  const [isReading, setReading] = useState(false);
  const [isClosing, setClosing] = useState(false);
  const [address, setAddress] = useState('');
  const isMounted = useIsMounted();
  // A ref and not state, because reports can arrive before the next render and must see a change
  // at once. The object stays the same for the life of the screen.
  const work = useRef({
    /** A code is being processed, so others are ignored. */
    isTaken: false,
    isRunning: false,
    hasEarned: false,
    timer: undefined as ReturnType<typeof setTimeout> | undefined,
  }).current;

  useEffect(() => {
    const begin = () => {
      // A job under way, including an error popup that is still open, keeps the camera taken when
      // the focus returns.
      if (work.isRunning) return;
      work.isTaken = false;
      setReading(false);
      setClosing(false);
    };
    // Leaves `isTaken` set. If the cancelled job had not started, `begin` frees the camera when
    // the screen gets the focus again.
    const pause = () => clearTimeout(work.timer);
    const stops = [navigation.addListener('focus', begin), navigation.addListener('blur', pause)];
    return () => {
      pause();
      stops.forEach((stop) => stop());
      const end = (status: 'animation' | 'free') => eventListener.emitEvent('EARN_POINT_THREAD', { status });
      // This timer is not kept in `work.timer`, because it has to outlive the screen.
      if (work.hasEarned) setTimeout(() => end('animation'), CELEBRATE_AFTER);
      else end('free');
    };
  }, [navigation, work]);

  const resume = () => {
    if (!isMounted()) return;
    work.isTaken = false;
    setReading(false);
  };

  const leave = () => {
    // Whoever passes `selfBack` closes the screen, so the hook only sends the command and does not
    // go back itself, which could close a second screen.
    if (host.selfBack || parameters.selfBack) {
      if (isMounted()) host.callback?.('popToTop');
      return;
    }
    host.callback?.();
    // The member or `completionSuccess` may have closed the screen already.
    if (navigation.isFocused()) navigation.goBack();
  };

  /** `closes` is true for all bookings: they close the camera. If the member has left it, news tell the result. */
  const succeed = (result: unknown, closes: boolean) => {
    if (!isMounted()) return;
    crashLog.log('scan_qr_success');
    setClosing(true);
    setTimeout(() => parameters.completionSuccess?.(result), TELL_AFTER);
    if (closes) setTimeout(leave, LEAVE_AFTER);
  };

  const fail = async (error: unknown, closes: boolean) => {
    if (!isMounted()) {
      if (closes) Toast.tellFailure(error);
      return;
    }
    // The closing starts before the error is told, so an open popup does not hold the camera open.
    if (closes) {
      setClosing(true);
      setTimeout(leave, LEAVE_AFTER);
    }
    if (parameters.completionFailed) parameters.completionFailed(nameOfError(error));
    else {
      const message = ErrorMessageFactory.get(error);
      if (message) await Popup.showPopup({ message, options: [{ text: R.I18n.t('btn_close') }] });
    }
    // Comes after the awaited popup. Otherwise the camera would read the same wrong code again
    // behind it.
    if (!closes) resume();
  };

  const run = async (closes: boolean, job: () => Promise<void>) => {
    setReading(true);
    work.isRunning = true;
    try {
      // Inside the `try`, so that an error thrown here reaches `fail` just like one from the job.
      requireConnection(store);
      await job();
    } catch (error) {
      await fail(error, closes);
    } finally {
      work.isRunning = false;
    }
  };

  const scanJob: ScanJob = { ...store, parameters };

  const act = (text: string): Promise<void> => {
    switch (mode) {
      case 'USE_PRODUCT':
        return run(true, async () => succeed(await bookProduct(scanJob, text), true));
      case 'FRIEND_ID':
        return run(false, async () => succeed(await findFriend(scanJob, text), false));
      case 'SCAN_USER_ID':
        return run(false, async () => {
          const member = await findMember(scanJob, text);
          if (!isMounted()) return;
          // Undefined means the member's own code, which is no error: the camera rests for 500 ms
          // and then reads on.
          if (!member) {
            work.timer = setTimeout(resume, OWN_CODE_REST);
            return;
          }
          succeed(member, false);
          navigation.navigate('TipFriendInput', { user: member });
        });
      case 'SEARCH_STORE':
        return run(false, async () => {
          const found = await findStore(text);
          if (!isMounted()) return;
          if (coupon) coupon.storeId = found.id;
          // This path skips `succeed`, so the opener is not called back and the camera stays taken
          // until the screen gets the focus again.
          if (coupon && R.Constants.enableScanQRForMultipleUsageCoupon) navigation.navigate('QuantitySelection');
          else succeed(found, true);
        });
      default:
        return earn(text);
    }
  };

  const earn = (text: string): Promise<void> => {
    const scanned = readScannedText(text, editionInForce.name);
    return run(true, async () => {
      // `follow` has already handled pages and addresses, so what fails here is a booking link
      // without a key.
      if (scanned.kind !== 'booking') throw new Failure('refused', 'QR_TRANSACTION_VALIDATION_ERROR');
      const result = await bookVisit(scanJob, scanned.qrKey, scanned.options);
      // Read by the effect's cleanup. If the screen has gone meanwhile, the cleanup has already
      // sent 'free' and this has no effect.
      work.hasEarned = true;
      succeed(result, true);
    });
  };

  /** Opens or offers a web address, which books nothing. Returns false for all other codes. */
  const follow = (text: string): boolean => {
    const scanned = readScannedText(text, editionInForce.name);
    // Does not take the camera: the address is offered while scanning goes on, and a store's code
    // can still be booked.
    if (scanned.kind === 'address') setAddress(scanned.url);
    else if (scanned.kind === 'page') {
      // The camera may report the page again before the screen is replaced, which would dispatch a
      // second replacement.
      work.isTaken = true;
      const page: Routes['RootWebPage'] = {
        url: scanned.url,
        headers: { 'X-ARG-accountId': currentAccountId(store.getState()) ?? '' },
        useTopBar: true,
        topBarTitle: R.I18n.t('mobile_order_view_title'),
      };
      navigation.dispatch(StackActions.replace('RootWebPage', page));
    } else {
      if (scanned.kind === 'booking') prepareVisit(scanned.qrKey);
      return false;
    }
    return true;
  };

  const read = (text: string) => {
    if (!text || work.isTaken || !navigation.isFocused()) return;
    if (earnsPoints(mode) && follow(text)) return;
    // The member's own number is dropped without taking the camera, so a friend's code can follow
    // immediately.
    if (mode === 'FRIEND_ID' && text === cardNumberOf(store.getState().user)) return;
    work.isTaken = true;
    // The delay is kept in `work.timer`, so a member who leaves within 1000 ms books nothing.
    if (isImmediate(mode)) void act(text);
    else work.timer = setTimeout(() => void act(text), STEADY);
  };

  return { read, isReading, isClosing, address };
}
