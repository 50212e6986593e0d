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

/** What stands in a navigator without a focused route. */
const none = {};

interface ContainerProps {
  forwardRef?: Ref<NavigationContainerRef<Routes>>;
  onNavigationStateChange?: (state: NavigationState | undefined) => void;
  /** Off where no other container stands around. */
  independent?: boolean;
  onReady?: () => void;
}

/** Gives the screen a navigation container of its own. */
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

/** Tells the screen the focused route of the navigator that it stands in. */
export function withInsideNavigationState<Props extends object>(
  Screen: ComponentType<Props & { childState: InsideState }>,
): ComponentType<Props> {
  return function ScreenWithChildState(props) {
    return <Screen {...props} childState={useInsideNavigationState<object>(none)} />;
  };
}

/** The same for the navigator within that route. */
export function withFocusedNavigationState<Props extends object>(
  Screen: ComponentType<Props & { focusState: FocusedState }>,
): ComponentType<Props> {
  return function ScreenWithFocusState(props) {
    return <Screen {...props} focusState={useFocusedNavigationState<object>(none)} />;
  };
}

/** Keeps new properties from the screen while another is in front of it. */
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
