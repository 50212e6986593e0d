import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { ScrollView, type ScrollViewProps, type StatusBarStyle, StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { Icon } from '#/uikit/text/Icon';

import { FocusAwareStatusBar } from './FocusAwareStatusBar';
import { KeyboardScrollView } from './KeyboardScrollView';
import { OfflineBanner } from './OfflineBanner';
import { TopView, type TopViewProps } from './TopView';
import { EndsAboveBar, useBottomInset } from './useInsets';

interface PageProps {
  /** Gives the page a top bar. Pages inside a tab have none: the bar above the tabs has their title and back button. */
  title?: string;
  /** More props for the top bar, such as buttons on the right or other colours. */
  topBar?: TopViewProps | false;
  /** For the back button, which returns to the previous page by default. `null` removes the button. */
  onBack?: (() => void) | null;
  statusBar?: StatusBarStyle;
  backgroundColor?: string;
  /** Shown behind everything, such as a picture. */
  ground?: ReactNode;
  /** 'page' for a few screens of content, 'form' for inputs. Leave it out for long lists: they scroll by themselves. */
  scrolls?: 'page' | 'form';
  /** Props for the scroll view, such as `refreshControl`. */
  scrollProps?: ScrollViewProps;
  /** Stays at the lower edge, such as a button. */
  footer?: ReactNode;
  /** Shows a banner while there is no connection. */
  tellsOffline?: boolean;
  children?: ReactNode;
}

/** The frame of every page. It handles the safe area, the status bar, the top bar, the keyboard and the back button. */
export function Page(props: PageProps) {
  const { title, topBar, onBack, statusBar = R.Enums.STATUS_BAR_CONTENT_MODE.MAIN, scrolls, footer, children } = props;
  const { backgroundColor = R.Colors.background, tellsOffline = false } = props;
  const bottom = useBottomInset();
  const inset = { paddingBottom: bottom };
  const Scroll = scrolls === 'form' ? KeyboardScrollView : ScrollView;
  return (
    <View style={[styles.page, { backgroundColor }]}>
      {props.ground}
      <FocusAwareStatusBar translucent backgroundColor="transparent" barStyle={statusBar} />
      {(title !== undefined || topBar) && <PageBar title={title} onBack={onBack} {...topBar} />}
      <EndsAboveBar value>
        {scrolls ? (
          <Scroll
            {...props.scrollProps}
            style={styles.fill}
            contentContainerStyle={[styles.content, !footer && inset, props.scrollProps?.contentContainerStyle]}
          >
            {children}
          </Scroll>
        ) : (
          <View style={[styles.fill, !footer && { marginBottom: bottom }]}>{children}</View>
        )}
        {footer && <View style={inset}>{footer}</View>}
      </EndsAboveBar>
      {tellsOffline && <OfflineBanner />}
    </View>
  );
}

function PageBar({ onBack, ...bar }: TopViewProps & Pick<PageProps, 'onBack'>) {
  const navigation = useNavigation();
  const { Colors } = R;
  const back = {
    view: () => <Icon name={R.IconName.ic_back} size={24} color={bar.iconColor ?? Colors.navBarIcon} />,
    action: onBack ?? navigation.goBack,
    label: R.I18n.t('back'),
  };
  return (
    <TopView
      backgroundColor={Colors.navBar}
      underlineColor={Colors.navBarUnderline}
      leftButton={onBack === null ? undefined : back}
      {...bar}
    />
  );
}

const styles = StyleSheet.create({
  // Without fixed edges, a browser lets the page grow with its content, and then nothing scrolls.
  page: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  fill: { flex: 1 },
  content: { flexGrow: 1 },
});
