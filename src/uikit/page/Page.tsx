import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { ScrollView, type ScrollViewProps, type StatusBarStyle, StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { Icon } from '#/uikit/text/Icon';

import { FocusAwareStatusBar } from './FocusAwareStatusBar';
import { KeyboardScrollView } from './KeyboardScrollView';
import { OfflineBanner } from './OfflineBanner';
import { TopView, type TopViewProps } from './TopView';
import { useInsets } from './useInsets';

interface PageProps {
  /** Gives the page a top bar. Pages inside a tab go without: the bar over the tabs has their title and way back. */
  title?: string;
  /** What else the top bar shows, such as buttons on the right, or other colours than usual. */
  topBar?: TopViewProps | false;
  /** Of the top bar; the page before this one unless given, and none at all with `null`. */
  onBack?: (() => void) | null;
  statusBar?: StatusBarStyle;
  backgroundColor?: string;
  /** Lies behind everything, such as a picture. */
  ground?: ReactNode;
  /**
   * 'page' for a few screens of content, 'form' where members type. Long lists bring their own scrolling and want none.
   */
  scrolls?: 'page' | 'form';
  /** A scrolling page's pull to refresh and its like. */
  scrollProps?: ScrollViewProps;
  /** Stays at the lower edge, such as the button that ends the page. */
  footer?: ReactNode;
  /** Says so for as long as there is no connection. */
  tellsOffline?: boolean;
  testID?: string;
  children?: ReactNode;
}

/** The frame of every page: what the phone's edges take, the bars, the keyboard, the way back. */
export function Page(props: PageProps) {
  const { title, topBar, onBack, statusBar = R.Enums.STATUS_BAR_CONTENT_MODE.MAIN, scrolls, footer, children } = props;
  const { backgroundColor = R.Colors.background, tellsOffline = false, testID } = props;
  const { bottom } = useInsets();
  const inset = { paddingBottom: bottom };
  const Scroll = scrolls === 'form' ? KeyboardScrollView : ScrollView;
  return (
    <View style={[styles.page, { backgroundColor }]} testID={testID}>
      {props.ground}
      <FocusAwareStatusBar translucent backgroundColor="transparent" barStyle={statusBar} />
      {(title !== undefined || topBar) && <PageBar title={title} onBack={onBack} {...topBar} />}
      {scrolls ? (
        <Scroll
          {...props.scrollProps}
          style={styles.fill}
          contentContainerStyle={[styles.content, !footer && inset, props.scrollProps?.contentContainerStyle]}
        >
          {children}
        </Scroll>
      ) : (
        <View style={styles.fill}>{children}</View>
      )}
      {footer && <View style={inset}>{footer}</View>}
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
  // In browsers a card grows with what stands in it, and then nothing scrolls.
  page: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  fill: { flex: 1 },
  content: { flexGrow: 1 },
});
