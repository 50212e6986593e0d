import type { ParamListBase, TabNavigationState } from '@react-navigation/native';
import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { hiddenStyle } from './hiddenStyle';

export interface SceneOptions {
  /** Create the screen only when it is first shown; on unless switched off. */
  lazy?: boolean;
  /** Remove the screen whenever another tab is shown. */
  unmountOnBlur?: boolean;
}

interface TabScenesProps {
  state: TabNavigationState<ParamListBase>;
  descriptors: { [key: string]: { options: SceneOptions; render: () => ReactNode } };
  style?: StyleProp<ViewStyle>;
}

/** The screens of a navigator with tabs: they stay mounted once they have been shown, hidden beneath the front one. */
export function TabScenes({ state, descriptors, style }: TabScenesProps) {
  const focusedKey = state.routes[state.index]!.key;
  const [loaded, setLoaded] = useState([focusedKey]);
  if (!loaded.includes(focusedKey)) setLoaded([...loaded, focusedKey]);
  return (
    <View style={[styles.scenes, style]}>
      {state.routes.map(({ key }) => {
        const focused = key === focusedKey;
        const { options, render } = descriptors[key]!;
        if (!focused && (options.unmountOnBlur || (options.lazy !== false && !loaded.includes(key)))) return null;
        return (
          <View
            key={key}
            aria-hidden={!focused}
            style={[StyleSheet.absoluteFill, !focused && [styles.untouchable, hiddenStyle as ViewStyle]]}
          >
            {render()}
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  scenes: { flex: 1 },
  untouchable: { pointerEvents: 'none' },
});
