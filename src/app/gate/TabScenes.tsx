import type { ParamListBase, TabNavigationState } from '@react-navigation/native';
import { type ReactNode, useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';

import { hiddenStyle } from './hiddenStyle';

export interface SceneOptions {
  /** Mounts the screen only when it is first shown. On by default. */
  lazy?: boolean;
  /** Unmounts the screen whenever another tab is shown. */
  unmountOnBlur?: boolean;
}

interface TabScenesProps {
  state: TabNavigationState<ParamListBase>;
  descriptors: { [key: string]: { options: SceneOptions; render: () => ReactNode } };
  style?: StyleProp<ViewStyle>;
}

/** The screens of a tab navigator. Once shown, a screen stays mounted and is hidden while another is in front. */
export function TabScenes({ state, descriptors, style }: TabScenesProps) {
  const focusedKey = state.routes[state.index]!.key;
  const [loaded, setLoaded] = useState([focusedKey]);
  // In the next frame, so that the bar answers the press before the page is drawn.
  useEffect(() => {
    if (loaded.includes(focusedKey)) return;
    const frame = requestAnimationFrame(() => setLoaded([...loaded, focusedKey]));
    return () => cancelAnimationFrame(frame);
  }, [loaded, focusedKey]);
  return (
    <View style={[styles.scenes, !loaded.includes(focusedKey) && { backgroundColor: R.Colors.background }, style]}>
      {state.routes.map(({ key }) => {
        const focused = key === focusedKey;
        const { options, render } = descriptors[key]!;
        if ((!focused && options.unmountOnBlur) || (options.lazy !== false && !loaded.includes(key))) return null;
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
