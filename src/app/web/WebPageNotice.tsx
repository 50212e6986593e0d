import { StyleSheet, View } from 'react-native';

import { useIsShown } from '#/core/hooks/useIsShown';
import { useAnnouncement } from '#/platform/useAnnouncement';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { FailedView } from '#/uikit/page/FailedView';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import type { WebStackProps } from './webStack';

interface Notice {
  /** Set if the host has no back button of its own. */
  onBack?: () => void;
}

function BackBar({ onBack }: Notice) {
  if (!onBack) return null;
  return (
    <View style={[styles.bar, { backgroundColor: R.Colors.navBar }]}>
      <PressArea label={R.I18n.t('back')} onPress={onBack} style={styles.back}>
        <Icon name={R.IconName.ic_back} size={24} color={R.Colors.tabbarIcon} />
      </PressArea>
    </View>
  );
}

/** Shown in place of a page that could not be loaded. */
export function OfflinePage({ onBack }: Notice) {
  const text = R.I18n.t('error_no_internet_connection');
  useAnnouncement(useIsShown() ? text : undefined, true);
  return (
    <View style={[styles.notice, { backgroundColor: R.Colors.webpageBackground ?? R.Colors.background }]}>
      <AppText
        // The colour of empty views is too pale to read.
        style={[styles.text, { color: R.Colors.grey90 }]}
        text={text}
      />
      <BackBar onBack={onBack} />
    </View>
  );
}

/** Shown in place of the site's own error page, which has no way back. */
export function ErrorPage({ onBack, onRetry }: Notice & { onRetry: () => void }) {
  return (
    <View style={[styles.page, { backgroundColor: R.Colors.webpageBackground ?? R.Colors.background }]}>
      <FailedView text={R.I18n.t('page_cannot_be_shown')} onRetry={onRetry} />
      <BackBar onBack={onBack} />
    </View>
  );
}

type EmptyPageProps = Notice & Pick<WebStackProps, 'emptyText' | 'emptyIcon' | 'emptyIconSize' | 'emptyTintColor'>;

/** Shown if the page was opened without an address. */
export function EmptyPage({ onBack, emptyText, emptyIcon, emptyIconSize = 80, emptyTintColor }: EmptyPageProps) {
  return (
    <View style={styles.notice}>
      {emptyIcon !== undefined && (
        <Icon name={emptyIcon} size={emptyIconSize} color={emptyTintColor ?? R.Colors.grey} />
      )}
      <AppText style={[styles.text, { color: emptyTintColor ?? R.Colors.grey90 }]} text={emptyText} />
      <BackBar onBack={onBack} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  notice: { alignItems: 'center', flex: 1, justifyContent: 'center', padding: 24 },
  text: { textAlign: 'center' },
  // Like a top bar, but without the space for the status bar.
  bar: { height: 48, justifyContent: 'center', left: 0, position: 'absolute', right: 0, top: 0 },
  back: { alignItems: 'center', height: 48, justifyContent: 'center', width: 48 },
});
