import {
  NavigationContainer,
  type NavigationContainerRef,
  NavigationIndependentTree,
  type NavigationState,
  useIsFocused,
} from '@react-navigation/native';
import { type ComponentType, Fragment, memo, type Ref, useEffect, useState } from 'react';

import { useFocusedNavigationState } from '#/core/hooks/useFocusedNavigationState';
import { useInsideNavigationState } from '#/core/hooks/useInsideNavigationState';
import type { Routes } from '#/core/navigation/routes';
import { shallowEqual } from '#/core/utils/comparison';

// The core itself uses only `withNavigationContainer`. The others are for editions with screens of their own.

/** The state of a navigator without a focused route. */
const none = {};

interface ContainerProps {
  forwardRef?: Ref<NavigationContainerRef<Routes>>;
  onNavigationStateChange?: (state: NavigationState | undefined) => void;
  /** False if there is no other navigation container around this one. */
  independent?: boolean;
  onReady?: () => void;
}

export function withNavigationContainer<Props extends object>(
  Screen: ComponentType<Props>,
): ComponentType<Props & ContainerProps> {
  return function ScreenInContainer(props) {
    const { forwardRef, onNavigationStateChange, independent = true, onReady, ...others } = props;
    const Tree = independent ? NavigationIndependentTree : Fragment;
    return (
      <Tree>
        <NavigationContainer
          ref={forwardRef}
          documentTitle={{ enabled: false }}
          onStateChange={onNavigationStateChange}
          onReady={onReady}
        >
          <Screen {...(others as unknown as Props)} />
        </NavigationContainer>
      </Tree>
    );
  };
}

type InsideState = ReturnType<typeof useInsideNavigationState<object>>;
type FocusedState = ReturnType<typeof useFocusedNavigationState<object>>;

/** Passes the focused route of the navigator around the screen as `childState`. */
export function withInsideNavigationState<Props extends object>(
  Screen: ComponentType<Props & { childState: InsideState }>,
): ComponentType<Props> {
  return function ScreenWithChildState(props) {
    return <Screen {...props} childState={useInsideNavigationState<object>(none)} />;
  };
}

/** Passes the focused route of the navigator inside that route as `focusState`. */
export function withFocusedNavigationState<Props extends object>(
  Screen: ComponentType<Props & { focusState: FocusedState }>,
): ComponentType<Props> {
  return function ScreenWithFocusState(props) {
    return <Screen {...props} focusState={useFocusedNavigationState<object>(none)} />;
  };
}

/** While another screen is in front, this one keeps its old properties and does not render again. */
export function withFocusUpdateView<Props extends object>(Screen: ComponentType<Props>): ComponentType<Props> {
  function ScreenWhileFocused(props: Props) {
    const isFocused = useIsFocused();
    const [seen, setSeen] = useState(props);
    useEffect(() => {
      if (isFocused && !shallowEqual(seen, props)) setSeen(props);
    }, [isFocused, props, seen]);
    return <Screen {...(isFocused ? props : seen)} />;
  }
  return memo(ScreenWhileFocused) as unknown as ComponentType<Props>;
}
