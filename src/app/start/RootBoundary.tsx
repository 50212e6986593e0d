import { Component, type PropsWithChildren } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';

import { announce } from '#/platform/announce';
import { lifecycle } from '#/platform/lifecycle';
import { R } from '#/resource/registry';

/** Loaded only when needed, so that it does not delay the first frame. */
const recovery = () => import('./Platform');

/** If the app fails to render, the member reads so and can restart it. */
export class RootBoundary extends Component<PropsWithChildren, { hasFailed: boolean }> {
  static getDerivedStateFromError = () => ({ hasFailed: true });
  state = { hasFailed: false };

  componentDidCatch(error: Error): void {
    void lifecycle.hideLaunchScreen();
    void recovery().then(({ recordCrash }) => recordCrash(error));
    announce(R.I18n.t('screen_cannot_be_shown'));
  }

  render() {
    if (!this.state.hasFailed) return this.props.children;
    return (
      <View style={styles.screen}>
        <Text style={styles.text}>{R.I18n.t('screen_cannot_be_shown')}</Text>
        {/* eslint-disable-next-line no-restricted-syntax -- the restart page stands on as little code as possible */}
        <Pressable
          role="button"
          style={styles.button}
          onPress={() => void recovery().then(({ startPlain }) => startPlain())}
        >
          <Text style={[styles.text, styles.label]}>{R.I18n.t('btn_restart')}</Text>
        </Pressable>
      </View>
    );
  }
}

// Not the edition's colours and fonts: they may be the reason for the failure.
const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24, gap: 24, backgroundColor: '#FFFFFF' },
  text: { color: '#1A1A1A', fontSize: 16, lineHeight: 26, textAlign: 'center' },
  button: {
    minHeight: 48,
    justifyContent: 'center',
    paddingHorizontal: 24,
    borderRadius: 24,
    backgroundColor: '#1A1A1A',
  },
  label: { color: '#FFFFFF', fontWeight: 'bold' },
});
