import { CommonActions, DrawerActions, StackActions } from '@react-navigation/native';
import { Keyboard } from 'react-native';

import type { MainNavigation, MainScreenHandle, ShellProps, TabProps } from '#/app/gate/shell';
import { WebViewBackHolder } from '#/app/web/WebViewBackHolder';
import { Analytics } from '#/core/analytics/Analytics';
import { checkConnection } from '#/core/connectionCheck';
import { createListeners } from '#/core/events/listeners';
import { Refresher } from '#/core/freshness';
import { Popup } from '#/core/handles/popup';
import { NavigationService } from '#/core/navigation/NavigationService';
import type { RouteName } from '#/core/navigation/routes';
import { positionOf, switchTab, tabAt } from '#/core/navigation/tabs';
import { Timer } from '#/core/timer';
import type { TabKey } from '#/resource/enums';
import type { StoreAccess } from '#/store/thunk';
import { isAppCovered } from '#/uikit/popups/Layer';

import type { BottomTabNavigator } from '../BottomTabNavigator';
import { AppPhaseWork } from './appPhase';
import type { MainAccess } from './mainAccess';
import type { ReportedTitles } from './MainTopBar';
import { MessagePoll } from './messagePoll';
import { PinCycle } from './pinCycle';
import { openQuarvel } from './quarvel';
import { SessionPoll } from './sessionPoll';
import { listTabs, pressOf } from './tabs';
import { isPolled, onTabPressed, pollForPage, pollForTab, refreshTab, tabBehind } from './tabWork';
import { depthOf, type TabStack } from './topBar';

type TabsEvents = Required<Parameters<typeof BottomTabNavigator>[0]>;
type Tabs = Parameters<TabsEvents['onRef']>[0];

/** The new tab is shown first. Then its data are fetched. */
const TIME_TO_BE_SEEN = 32;

/** What the main screen shows. */
export interface MainView {
  /** Position of the tab in front. */
  position: number;
  /** The stack of that tab. */
  stack?: TabStack;
  /** Set by tabs without a stack. */
  isBarHidden: boolean;
  /** The card over the whole screen. */
  card?: 'pin' | 'barcode';
  isWaitingForPin: boolean;
  /** Why there is no PIN on the card. */
  pinFailure?: string;
  reported: ReportedTitles;
  /** Position of the sheet over the map of stores: lower (0) or upper (1). */
  sheetMode: 0 | 1;
}

interface Surroundings {
  navigation: MainNavigation;
  screenProps: ShellProps;
}

/** The state and logic of the main screen. The component only renders them. */
export class MainController {
  readonly access: MainAccess;
  readonly session: SessionPoll;
  readonly messages: MessagePoll;
  readonly pin: PinCycle;
  readonly phase: AppPhaseWork;

  private view: MainView;
  private readonly listeners = createListeners();
  private tabs: Tabs | undefined;
  /** Fetches what the tab in front shows. */
  readonly tabData = new Refresher(
    () => this.workForTab(),
    () => this.isInFront(),
  );

  constructor({ dispatch, getState }: StoreAccess, surroundings: () => Surroundings) {
    this.view = {
      position: surroundings().screenProps.currentTab,
      isBarHidden: false,
      isWaitingForPin: false,
      reported: {},
      sheetMode: 0,
    };
    this.access = {
      dispatch,
      getState,
      get navigation() {
        return surroundings().navigation;
      },
      currentTab: () => this.view.position,
    };
    this.session = new SessionPoll(this.access, () => this.view.card !== undefined);
    this.messages = new MessagePoll(this.access);
    this.pin = new PinCycle(this.access, {
      show: (isShown) => (isShown ? this.show('pin') : this.closePin()),
      wait: (isWaitingForPin) => this.change({ isWaitingForPin }),
      fail: (pinFailure) => this.change({ pinFailure }),
    });
    this.phase = new AppPhaseWork(this.access, this.messages, this.pin);
  }

  readonly getView = (): MainView => this.view;

  readonly subscribe = this.listeners.add;

  stop(): void {
    Timer.clearTimeout(this);
    for (const work of [this.session, this.messages, this.pin, this.phase]) work.stop();
  }

  private change(news: Partial<MainView>): void {
    this.view = { ...this.view, ...news };
    this.listeners.tell();
  }

  // The tabs

  readonly onTabs = (tabs: Tabs): void => {
    this.tabs = tabs;
  };

  readonly onTabsChanged: TabsEvents['onStateChange'] = ({ index, routes }) => {
    const { position, stack: before } = this.view;
    const stack = routes[index]?.state;
    if (index === position) {
      this.change({ stack });
      // Some tabs report their first page when they are mounted. That is not a navigation.
      const hasMoved = before ? before !== stack : depthOf(stack) > 0;
      if (this.isInFront() && hasMoved) pollForPage(this.session, tabAt(index), stack);
      return;
    }
    this.change({ position: index, stack, isBarHidden: false });
    Popup.hide();
    const tab = tabAt(index);
    if (!isPolled(tab)) this.session.stop();
    Timer.setTimeout(
      this,
      'tabWork',
      () => {
        this.tabData.fetch();
        // Not part of the tab's data: when the app wakes up, `phase` fetches the messages for all tabs.
        if (tab === 'INBOX') void this.messages.fetch();
      },
      TIME_TO_BE_SEEN,
    );
  };

  /** False while a page above the tabs is open. The session is not polled then. */
  private isInFront(): boolean {
    return this.access.navigation.isFocused();
  }

  private workForTab(): Promise<unknown> {
    const { position, stack } = this.view;
    if (this.isInFront()) pollForTab(this.session, tabAt(position), stack);
    return refreshTab(this.access, position, stack);
  }

  readonly onTabPressed: TabsEvents['onTabbarItemPress'] = ({ name }) => {
    const stackOf = (tab: TabKey) => this.tabs?.state.routes.find((route) => route.name === tab)?.state;
    onTabPressed(name, tabAt(this.view.position), stackOf);
  };

  /** Called at a sign-out. The next member must not see anything of the last one. */
  readonly resetTabs = (): void => {
    this.change({ card: undefined, reported: {} });
    const name = tabAt(positionOf('DEFAULT_NOT_LOGIN'));
    if (!name || !this.tabs) return;
    const { navigation, state } = this.tabs;
    navigation.dispatch({ ...CommonActions.reset({ index: 0, routes: [{ name }] }), target: state.key });
  };

  /** The back button of the top bar. */
  readonly goBack = (): void => {
    const isSettings = tabAt(this.view.position) === 'SETTINGS';
    if (isSettings && WebViewBackHolder.webViewCanGoBack()) WebViewBackHolder.webViewGoBack();
    else NavigationService.goBack();
  };

  /** The phone's back button. Returns true if the press is handled. */
  readonly onBackButton = (): boolean => {
    if (isAppCovered() || !this.isInFront()) return false;
    const target = tabBehind(this.view.position, this.view.stack, this.access.getState().user);
    switchTab(target);
    return target !== undefined;
  };

  private readonly onWebViewBackPress = (command: string): boolean => {
    if (command !== 'back') return false;
    const { isLoggedIn } = this.access.getState().user;
    const target = positionOf(isLoggedIn ? 'DEFAULT' : 'DEFAULT_NOT_LOGIN') ?? 0;
    if (target !== this.view.position) switchTab(target);
    return true;
  };

  readonly hideTopView = (isBarHidden: boolean): void => this.change({ isBarHidden });

  // The cards

  private show(card: MainView['card']): void {
    this.change({ card });
  }

  readonly showPin = (): void => {
    if (!checkConnection(this.access)) return;
    Analytics.logEvent('show_pin_view');
    void this.pin.request();
    this.restartSessionInfoIfNeed();
  };

  readonly closePin = (): void => {
    if (this.view.card === 'pin') this.show(undefined);
  };

  readonly showBarCode = (): void => this.show('barcode');
  readonly closeCard = (): void => this.show(undefined);
  readonly openQuarvel = (): void => void openQuarvel(this.access, this.showPin);

  /** Call it when points may have been booked. */
  private readonly restartSessionInfoIfNeed = (): void => {
    if (isPolled(tabAt(this.view.position))) this.session.startAfter(0);
  };

  // For code outside the main screen

  private readonly comeToFront = (page?: RouteName): void => {
    Keyboard.dismiss();
    Popup.hide();
    this.pin.giveWay();
    this.closeCard();
    this.access.navigation.dispatch(DrawerActions.closeDrawer());
    const isPageInFront = page !== undefined && NavigationService.getArrayCurrentRouteState().includes(page);
    if (!this.isInFront() && !isPageInFront) this.access.navigation.dispatch(StackActions.popToTop());
  };

  private readonly openTab = (key: string): void => {
    const tab = listTabs().find((one) => one.key === key);
    if (!tab) return;
    const press = pressOf(tab, this.access.getState().store.stores.length === 1, this.access);
    if (press) press();
    else switchTab(tab.key);
  };

  readonly handle: MainScreenHandle = {
    currentTab: () => this.view.position,
    switchTab,
    comeToFront: this.comeToFront,
    openTab: this.openTab,
    _onQuarvel: this.openQuarvel,
    _restartSessionInfoIfNeed: this.restartSessionInfoIfNeed,
  };

  tabProps({ navigation, screenProps }: Surroundings): TabProps {
    return {
      rootNavigation: navigation,
      barStyle: screenProps.barStyle,
      switchTab,
      showPinCallback: this.showPin,
      closePinCallback: this.closePin,
      onQuarvel: this.openQuarvel,
      callback: () => this.session.startAfter(0),
      onChangeRetailer: (retailer) => this.change({ reported: { ...this.view.reported, retailer } }),
      onSegmentChanged: (storeSegment) => this.change({ reported: { ...this.view.reported, storeSegment } }),
      onContentModeChanged: (sheetMode) => this.change({ sheetMode }),
      onWebViewBackPress: this.onWebViewBackPress,
    };
  }
}
