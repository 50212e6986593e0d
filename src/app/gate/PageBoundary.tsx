import { type NavigationProp, type ParamListBase, useNavigation } from '@react-navigation/native';
import { type ReactElement, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useIsShown } from '#/core/hooks/useIsShown';
import { useAnnouncement } from '#/platform/useAnnouncement';
import { R } from '#/resource/registry';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';
import { Boundary } from '#/uikit/layout/Boundary';
import { Covered } from '#/uikit/layout/Covered';
import { usePageFocus } from '#/uikit/page/PageTitle';
import { AppText } from '#/uikit/text/AppText';

import { startPlain } from './plainStart';

type Navigation = NavigationProp<ParamListBase>;

/** How the member can leave a broken page. Undefined if the page is all there is. */
function wayOutOf(navigation: Navigation): 'back' | 'tabs' | undefined {
  const { type, index } = navigation.getState();
  if (type === 'tab') return 'tabs';
  if (index > 0) return 'back';
  const parent = navigation.getParent();
  return parent && wayOutOf(parent);
}

interface BrokenPageProps {
  error: Error;
  tryAgain: () => void;
  /** Trying again did not help, so the stored state must be what breaks the page. */
  isStored: boolean;
}

function BrokenPage({ error, tryAgain, isStored }: BrokenPageProps) {
  const navigation = useNavigation<Navigation>();
  // Read only once: while the page is closing, it no longer has a way out.
  const [wayOut] = useState(() => wayOutOf(navigation));
  const isShown = useIsShown();
  const text = R.I18n.t(isStored ? 'screen_cannot_be_shown' : 'page_cannot_be_shown');
  useAnnouncement(isShown ? text : undefined, true);
  // The boundary around the whole app takes over.
  if (!wayOut) throw error;
  const { background, dark, light_black, primary, white } = R.Colors;
  return (
    <View style={[styles.page, { backgroundColor: background }]}>
      <AppText style={[styles.text, { color: light_black }]} text={text} />
      <View style={styles.buttons}>
        <ColoredButton
          title={R.I18n.t(isStored ? 'btn_restart' : 'btn_retry')}
          titleColor={white}
          backgroundColor={primary}
          waitingComplete={isStored}
          usingIndicator
          onClicked={isStored ? () => void startPlain() : tryAgain}
        />
        {wayOut === 'back' && (
          <ColoredButton title={R.I18n.t('back')} titleColor={dark} onClicked={navigation.goBack} />
        )}
      </View>
    </View>
  );
}

function PageBoundary({ children }: { children: ReactElement }) {
  const [hasTriedAgain, setTriedAgain] = useState(false);
  return (
    <Boundary
      instead={(error, tryAgain) => (
        <BrokenPage
          error={error}
          isStored={hasTriedAgain}
          tryAgain={() => {
            setTriedAgain(true);
            tryAgain();
          }}
        />
      )}
    >
      {children}
    </Boundary>
  );
}

function GuardedPage({ children }: { children: ReactElement }) {
  usePageFocus();
  return (
    <Covered isCovered={!useIsShown()} style={styles.place}>
      <PageBoundary>{children}</PageBoundary>
    </Covered>
  );
}

/**
 * The `screenLayout` of every navigator. A page that fails to render does not affect the rest of the app. A page under
 * another page gets no keyboard focus.
 */
export const guardedPage = ({ children }: { children: ReactElement }) => <GuardedPage>{children}</GuardedPage>;

const styles = StyleSheet.create({
  place: { flex: 1 },
  page: { alignItems: 'center', flex: 1, gap: 24, justifyContent: 'center', padding: 32 },
  text: { fontSize: 16, lineHeight: 26, textAlign: 'center' },
  buttons: { gap: 8, maxWidth: '100%', width: 240 },
});
