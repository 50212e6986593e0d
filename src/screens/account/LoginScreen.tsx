/*
 * Draws the frame that the sign-in pages share and runs them in a nested stack navigator inside
 * it. The pages reach the frame through one shell object: they report a running request, get the
 * outer navigation and close the whole screen. In the other direction, the focused page sets the
 * header's title. Keyboard, window height and the offline banner together decide how far the
 * column with header and forms moves up. While a request runs, a transparent cover over the page
 * takes the touches.
 */
import { useNavigation } from '@react-navigation/native';
import { createStackNavigator, type StackNavigationProp } from '@react-navigation/stack';
import { useEffect, useMemo, useRef, useState } from 'react';
import { Animated, StyleSheet, useWindowDimensions, View } from 'react-native';

import { UserService } from '#/action/userService';
import { guardedPage } from '#/app/gate/PageBoundary';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppStore } from '#/core/hooks/useAppStore';
import { useIsMounted } from '#/core/hooks/useIsMounted';
import { useKeyboardEvent } from '#/core/hooks/useKeyboardEvent';
import { useLazyRef } from '#/core/hooks/useLazyRef';
import { NavigationService } from '#/core/navigation/NavigationService';
import type { Routes } from '#/core/navigation/routes';
import { createNavigatorConfigsV6 } from '#/core/utils/stackOptions';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { moveTo } from '#/uikit/motion/motion';
import { OfflineBanner } from '#/uikit/page/OfflineBanner';
import { Page } from '#/uikit/page/Page';
import { PageTitle } from '#/uikit/page/PageTitle';
import { useStatusBarHeight } from '#/uikit/page/useInsets';
import { Icon } from '#/uikit/text/Icon';

import { PageBackground } from './PageBackground';
import { ConfirmView } from './signIn/ConfirmView';
import { savePushToken } from './signIn/savePushToken';
import { type SignInShell, SignInShellProvider } from './signIn/shell';
import { SignInView } from './signIn/SignInView';
import { SignUpView } from './signIn/SignUpView';
import { VerifyView } from './signIn/VerifyView';
import { WelcomeView } from './signIn/WelcomeView';

/**
 * Must stay at module level. A navigator created during a render would be a new component type
 * each time, and React would drop the pages inside with their state.
 */
const Stack = createStackNavigator<Routes>();

/** The pages show no title, but screen readers say one. */
const titles = {
  Welcome: 'title_sign_in_or_up',
  SignUp: 'sign_up',
  SignIn: 'sign_in',
  Confirm: 'title_confirm_account',
  Verify: 'title_check_mail',
} as const;
/**
 * A new page in the navigator below needs an entry in `titles` too. The focus listener casts the
 * route's name to this type, so the compiler does not notice a missing title.
 */
type SignInPage = keyof typeof titles;

/** How far the header moves up when the keyboard opens. */
const LIFT = 108;
/** Every keyboard is at least this high. If the window has lost more of its height, a keyboard is open. */
const LOWEST_KEYBOARD = 150;

/** Whether the header must move up, because the forms do not fit between it and a keyboard or a banner. */
function needsLift(): boolean {
  // One condition is enough. A screen height of 667 still lifts the header, 668 does so only if
  // one of the other three holds.
  const { isSmallHeight, LoginHeaderRatio, SCREEN_HEIGHT } = R.Dimens;
  return isSmallHeight || LoginHeaderRatio > 0.7 || R.Layout.showPrivacyPolicyOnSignUp || SCREEN_HEIGHT <= 667;
}

/**
 * Gives the column's top margin, animated between 0 and a negative value. An open keyboard takes
 * precedence over the banner and the two are not added: a banner 30 high moves the column to -30,
 * and a keyboard then moves it to -108, not -138.
 */
function useContentTop(coveredHeight: number): Animated.Value {
  const contentTop = useLazyRef(() => new Animated.Value(0));
  const { visible } = useKeyboardEvent();
  // Browsers do not report the keyboard, but their window gets lower.
  const { height } = useWindowDimensions();
  // The greatest window height so far stands for the window without a keyboard. It is a ref
  // because the render that raises it also reads it, so no further render is needed.
  const fullHeight = useRef(height);
  fullHeight.current = Math.max(fullHeight.current, height);
  // With 800 as the greatest height, a window of 649 counts as cut and one of 650 does not.
  const isCut = height < fullHeight.current - LOWEST_KEYBOARD;
  const lift = needsLift() ? (visible || isCut ? LIFT : coveredHeight) : 0;
  useEffect(() => {
    // The value drives `marginTop`, a layout property, which React Native's native animation
    // driver cannot animate.
    moveTo(contentTop, -lift, { duration: 100, changesSize: true }).start();
  }, [contentTop, lift]);
  return contentTop;
}

/** What the screens inside get. The object stays the same while this screen is mounted. */
function useShellValue(callback: SignInShell['callback']): SignInShell {
  // Called above the inner navigator, so this is the navigation that LoginScreen itself belongs
  // to. The pages inside have their own.
  const navigation = useNavigation<StackNavigationProp<Routes>>();
  const { getState } = useAppStore();
  const isMounted = useIsMounted();
  // The memo keeps the functions of the render that created them. That works for `callback`
  // because it is a state setter, which React never replaces, and for the user because `close`
  // reads the store at the time of the call.
  const create = (): SignInShell => ({
    callback,
    rootNavigation: navigation,
    // Goes back to the first screen of the outer stack, not to the first sign-in page. After
    // unmounting it does nothing, so a late answer to a request cannot move the user away from
    // another screen.
    close() {
      // If the member still has to register, the form is already opening and replaces this screen.
      if (isMounted() && !UserService.needRegister(getState().user)) navigation.popToTop();
    },
  });
  // eslint-disable-next-line react-hooks/exhaustive-deps -- none of it changes
  return useMemo(create, [navigation]);
}

/** The sign-in shell: header and frame of all screens for sign-in and sign-up. */
export function LoginScreen() {
  const [inProcess, setInProcess] = useState(false);
  // Stays 'Welcome' until the first focus event. Without social buttons that page is not
  // registered, so the stack starts with `SignUp` and its focus event corrects the name.
  const [page, setPage] = useState<SignInPage>('Welcome');
  // The banner's height as the banner reports it. It is used twice: as bottom padding, so that the
  // forms end above the banner, and as the lift while no keyboard is open.
  const [coveredHeight, setCoveredHeight] = useState(0);
  const shell = useShellValue(setInProcess);
  const contentTop = useContentTop(coveredHeight);
  const dispatch = useAppDispatch();
  useEffect(() => {
    // Nothing here waits for the result, so `void` marks the promise as deliberately left alone.
    void dispatch(savePushToken());
  }, [dispatch]);

  const { Colors, Layout, Enums, Images } = R;
  // Back button, banner and cover are siblings of the animated column, so they keep their place
  // when it moves up.
  return (
    <Page
      statusBar={Enums.STATUS_BAR_CONTENT_MODE.LOGIN}
      backgroundColor={Colors.loginBackground}
      ground={
        Layout.showBackgroundLogin && (
          <PageBackground source={Images.bg_login_view || Images.bg_splash_screen || Images.bg_point_view} />
        )
      }
    >
      <Animated.View
        aria-busy={inProcess}
        style={[styles.column, { marginTop: contentTop, paddingBottom: coveredHeight }]}
      >
        {!(R.Constants.useCustomWelcomeView && page === 'Welcome') && <Header title={R.I18n.t(titles[page])} />}
        <SignInShellProvider value={shell}>
          <Stack.Navigator
            screenLayout={guardedPage}
            screenOptions={createNavigatorConfigsV6({
              headerShown: false,
              cardStyle: {
                shadowColor: 'transparent',
                backgroundColor: Layout.showBackgroundLogin ? 'transparent' : Colors.loginBackground,
              },
            })}
            screenListeners={({ route }) => ({ focus: () => setPage(route.name as SignInPage) })}
          >
            {Enums.SOCIAL_BUTTON_INFO.length > 0 && <Stack.Screen name="Welcome" component={WelcomeView} />}
            <Stack.Screen name="SignUp" component={SignUpView} />
            <Stack.Screen name="SignIn" component={SignInView} />
            <Stack.Screen name="Confirm" component={ConfirmView} />
            <Stack.Screen name="Verify" component={VerifyView} />
          </Stack.Navigator>
        </SignInShellProvider>
      </Animated.View>
      <BackButton />
      <OfflineBanner onHeight={setCoveredHeight} />
      {/* With `pointerEvents` on the page instead, children that set their own value would still get touches. */}
      {inProcess && <View style={styles.cover} />}
    </Page>
  );
}

/**
 * The height is a share of the width: a ratio of 0.7 and a width of 400 give 280. The logo's top
 * margin centres it in the part below the status bar: with a bar of 40, its middle lies at 160
 * instead of 140.
 */
function Header({ title }: { title: string }) {
  const { MAX_WIDTH, LoginHeaderRatio, StatusBarHeight } = R.Dimens;
  const { bg_header, ic_empty, ic_logo } = R.Images;
  return (
    <PageTitle
      title={title}
      style={[styles.header, { backgroundColor: R.Colors.loginBackground, height: LoginHeaderRatio * MAX_WIDTH }]}
    >
      <Picture source={bg_header} resizeMode="stretch" style={StyleSheet.absoluteFill} />
      <Picture
        source={ic_empty || ic_logo}
        resizeMode="contain"
        style={[R.Layout.logoSize, { marginTop: StatusBarHeight }]}
      />
    </PageTitle>
  );
}

/**
 * `||` rather than `??` makes the distance 20 also where the status bar covers nothing and the
 * height is 0.
 */
function BackButton() {
  const covered = useStatusBarHeight();
  return (
    <PressArea
      testID={R.IDs.goBackButton}
      label={R.I18n.t('back')}
      onPress={NavigationService.goBack}
      style={[styles.back, { top: covered || 20 }]}
    >
      <Icon name={R.IconName.ic_back} size={24} color={R.Colors.loginBackButton} />
    </PressArea>
  );
}

/**
 * The `zIndex` puts the cover above its siblings, so the back button gets no touches either while
 * a request runs.
 */
const styles = StyleSheet.create({
  column: { flex: 1 },
  cover: { ...StyleSheet.absoluteFill, zIndex: 1001 },
  header: { alignItems: 'center', justifyContent: 'center', width: '100%' },
  back: { alignItems: 'center', height: 48, justifyContent: 'center', left: 0, position: 'absolute', width: 48 },
});
