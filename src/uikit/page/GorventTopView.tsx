/*
 * Lays out the content of a top bar as left slots, title and right slots. With `useTitleImage`, a
 * logo band placed behind the slots replaces the title text. The band covers only the part of the
 * bar below `useHeightAboveLogo`, so the logo is centred in that part and not in the whole bar.
 */
import { StyleSheet } from 'react-native';

import { isIphoneX } from '#/core/utils/device';
import { os } from '#/platform/os';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';

import { PageTitle } from './PageTitle';
import { type TopBarContentProps, TopBarSlots } from './TopBarSlots';
import { useStatusBarHeight } from './useInsets';

/** The part of the bar above the logo. */
function useHeightAboveLogo(): number {
  // Read before the platform is checked, because a hook has to be called at every render. Only
  // Android uses the measured height; elsewhere it is a fixed 44 or the constant.
  const statusBar = useStatusBarHeight();
  if (os.branch === 'android') return statusBar;
  return isIphoneX() ? 44 : R.Dimens.StatusBarHeight;
}

/** The top bar in the gorvent look: the title beside the left buttons, or the logo across the whole bar. */
export function GorventTopView(props: TopBarContentProps) {
  const { title, useTitleImage = false, imageTitle, isLongTitleStyle = false, left, right } = props;
  const heightAboveLogo = useHeightAboveLogo();
  // With a logo the empty slots stay in the list. With a title they are dropped.
  const drawn = (slots: TopBarContentProps['left']) => slots.filter((slot) => useTitleImage || slot);
  // A long title gets a fixed width instead of growing, and may shrink its font and use two lines.
  // With a `MAX_WIDTH` of 320 and `isSmallWidth` set, that is 264.
  const longTitleWidth = R.Dimens.MAX_WIDTH - (R.Dimens.isSmallWidth ? 56 : 60);
  const titleStyle = { fontFamily: R.Fonts.titleTopbar, color: R.Colors.navBarTitle };
  return (
    <>
      {useTitleImage && (
        <PageTitle
          title={title}
          style={[styles.band, { width: R.Dimens.MAX_WIDTH, height: R.Dimens.TopBarHeight - heightAboveLogo }]}
        >
          <Picture
            source={imageTitle || R.Images.bg_frame_none}
            resizeMode="contain"
            style={[styles.logo, R.Layout.logoInTopViewStyle]}
          />
        </PageTitle>
      )}
      <TopBarSlots side="left" slots={drawn(left)} width={24} onClicked={props.onLeftButtonClicked} />
      {!useTitleImage && (
        <PageTitle title={title} style={[styles.title, isLongTitleStyle && { flexGrow: 0, width: longTitleWidth }]}>
          <AppText
            testID={R.IDs.titleTopBar}
            numberOfLines={isLongTitleStyle ? 2 : 1}
            adjustsFontSizeToFit={isLongTitleStyle}
            maxFontSizeMultiplier={1.2}
            style={[styles.titleText, titleStyle]}
            text={title}
          />
        </PageTitle>
      )}
      <TopBarSlots side="right" slots={drawn(right)} width={48} onClicked={props.onRightButtonClicked} />
    </>
  );
}

/**
 * The band is positioned absolutely, so it takes no room in the row, and its negative `zIndex`
 * keeps it behind the buttons.
 */
const styles = StyleSheet.create({
  band: {
    alignItems: 'center',
    bottom: 0,
    justifyContent: 'center',
    left: 0,
    position: 'absolute',
    zIndex: -1,
  },
  logo: { height: '100%', width: '100%' },
  title: { flexGrow: 1, flexShrink: 1, marginLeft: 12 },
  titleText: { fontSize: 16 },
});
