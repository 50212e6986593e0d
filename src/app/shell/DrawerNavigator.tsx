import {
  createNavigatorFactory,
  type DefaultNavigatorOptions,
  type DrawerActionHelpers,
  DrawerActions,
  type DrawerNavigationState,
  DrawerRouter,
  type DrawerRouterOptions,
  type NavigationHelpers,
  type NavigatorTypeBagBase,
  type ParamListBase,
  type StaticConfig,
  type TypedNavigator,
  useNavigationBuilder,
} from '@react-navigation/native';
import { type ReactNode, useEffect, useMemo, useRef, useState } from 'react';
import { Animated, Easing, Pressable, StyleSheet, View, type ViewStyle } from 'react-native';

import { hiddenStyle } from '#/app/gate/hiddenStyle';
import { useLazyRef } from '#/core/hooks/useLazyRef';
import { moveFocus } from '#/platform/focus';
import { lifecycle } from '#/platform/lifecycle';
import { useEffectEvent } from '#/platform/useEffectEvent';
import { R } from '#/resource/registry';
import { Covered } from '#/uikit/layout/Covered';
import { moveTo } from '#/uikit/motion/motion';

type State = DrawerNavigationState<ParamListBase>;
export type DrawerNavigation = NavigationHelpers<ParamListBase> & DrawerActionHelpers<ParamListBase>;

interface DrawerProps {
  side: 'left' | 'right';
  renderMenu: (navigation: DrawerNavigation, width: number) => ReactNode;
  /** Called once the animation has ended, so that a render does not make it stutter. */
  onSettled: (open: boolean) => void;
}
type Props = DefaultNavigatorOptions<ParamListBase, string | undefined, State, object, Record<string, never>, unknown> &
  DrawerRouterOptions &
  DrawerProps;

const SLIDE = { duration: 280, easing: Easing.out(Easing.cubic) };
/** Scale of the scene next to the open menu. */
const SCALE = 0.9;

/** Width of the visible part of the scene next to the open menu. */
const SCENE_EDGE = 48;

/**
 * A drawer for one route: the menu lies behind its scene, which shrinks and moves aside to show it. The kit's own
 * drawer can be swiped, which this one must not be, and brings libraries for it that the app's start would pay for.
 */
function DrawerNavigator({ side, renderMenu, onSettled, children, ...options }: Props) {
  const { state, navigation, descriptors, NavigationContent } = useNavigationBuilder<
    State,
    DrawerRouterOptions,
    DrawerActionHelpers<ParamListBase>,
    object,
    Record<string, never>
  >(DrawerRouter, { ...options, children });
  const isOpen = state.history.some(({ type }) => type === 'drawer');

  // Measured, because the width can change: phones unfold, and two apps can share the screen.
  const [width, setWidth] = useState(R.Dimens.MAX_WIDTH);
  const menuWidth = width - SCENE_EDGE;
  const progress = useLazyRef(() => new Animated.Value(0));
  /** True until the scene covers the menu again. */
  const [isMenuSeen, setMenuSeen] = useState(isOpen);
  if (isOpen && !isMenuSeen) setMenuSeen(true);
  const settle = useEffectEvent(onSettled);
  useEffect(() => {
    const motion = moveTo(progress, isOpen ? 1 : 0, SLIDE);
    motion.start(({ finished }) => {
      if (!finished) return;
      setMenuSeen(isOpen);
      settle(isOpen);
    });
    return () => motion.stop();
  }, [isOpen, progress]);

  useEffect(() => {
    if (!isOpen) return undefined;
    return lifecycle.onBackButton(() => {
      navigation.dispatch(DrawerActions.closeDrawer());
      return true;
    });
  }, [isOpen, navigation]);

  const title = useRef<View>(null);
  useEffect(() => (isOpen ? moveFocus(title.current!) : undefined), [isOpen]);

  // This component renders at every navigation. The menu only needs to render when it opens.
  // eslint-disable-next-line react-hooks/exhaustive-deps -- see above
  const menu = useMemo(() => renderMenu(navigation, menuWidth), [isOpen, menuWidth, navigation, renderMenu]);

  const along = (from: number, to: number) => progress.interpolate({ inputRange: [0, 1], outputRange: [from, to] });
  // The scene shrinks towards its centre. Without this, there would be a gap next to the menu.
  const shift = menuWidth - (width * (1 - SCALE)) / 2;
  const transform = [{ translateX: along(0, side === 'left' ? shift : -shift) }, { scale: along(1, SCALE) }];
  const borderRadius = along(0, 16);

  return (
    <NavigationContent>
      <View
        aria-hidden={!isOpen}
        style={[styles.menu, { width: menuWidth, [side]: 0 }, !isMenuSeen && (hiddenStyle as ViewStyle)]}
      >
        {/* Screen readers begin here. The menu shows no title. */}
        <View
          ref={title}
          accessible
          role="heading"
          aria-level={1}
          aria-label={R.I18n.t('home_menu')}
          style={styles.title}
        />
        {menu}
      </View>
      <Animated.View
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width || width)}
        style={[styles.frame, { borderRadius, transform }]}
      >
        <Animated.View style={[styles.scene, { borderRadius }]}>
          <Covered isCovered={isOpen} style={StyleSheet.absoluteFill}>
            {descriptors[state.routes[state.index]!.key]!.render()}
          </Covered>
        </Animated.View>
        {isOpen && (
          <Pressable
            role="button"
            aria-label={R.I18n.t('btn_close')}
            testID="drawer-close"
            style={StyleSheet.absoluteFill}
            onPress={() => navigation.dispatch(DrawerActions.closeDrawer())}
          />
        )}
      </Animated.View>
    </NavigationContent>
  );
}

const styles = StyleSheet.create({
  menu: { bottom: 0, position: 'absolute', top: 0 },
  title: { height: 1 },
  frame: {
    backgroundColor: 'white',
    elevation: 1,
    flex: 1,
    shadowColor: 'black',
    shadowOffset: { width: 0, height: 2 },
    shadowOpacity: 0.15,
    shadowRadius: 16,
  },
  scene: { flex: 1, overflow: 'hidden' },
});

type Bag = {
  ParamList: ParamListBase;
  NavigatorID: string | undefined;
  State: State;
  ScreenOptions: object;
  EventMap: Record<string, never>;
  NavigationList: Record<string, unknown>;
  Navigator: typeof DrawerNavigator;
} & NavigatorTypeBagBase;

export const createDrawerNavigator = () =>
  createNavigatorFactory(DrawerNavigator)() as unknown as TypedNavigator<Bag, StaticConfig<Bag>>;
