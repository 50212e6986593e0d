/*
 * Puts a slogan and the store search buttons in the middle of a page, over as many as two
 * background pictures. The edition's resources decide whether the slogan is a picture or a text,
 * while the props decide whether the page has a title bar and whether the slogan asks for a
 * favourite store. The navigation passes through unchanged to `SearchButtonsView`, which opens the
 * searches.
 */
import { StyleSheet, View } from 'react-native';

import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { Page } from '#/uikit/page/Page';
import { AppText } from '#/uikit/text/AppText';

import { SearchButtonsView, type SearchButtonsViewProps } from './SearchButtonsView';

interface HomeViewProps extends Pick<SearchButtonsViewProps, 'navigation'> {
  /** False if there is already a bar above the page. */
  showTopView?: boolean;
  /** Asks the member to choose a favourite store first. */
  showTextRequireFavorite?: boolean;
}

function Slogan({ asksForFavorite }: { asksForFavorite: boolean }) {
  const { Images, Layout, Dimens } = R;
  // With pictures, the request for a favourite is added above the usual slogan. With text, it
  // takes the place of the usual one.
  if (Layout.imageSlogan) {
    return (
      <>
        {asksForFavorite && <Picture source={Images.img_slogan_02} resizeMode="contain" style={styles.smallSlogan} />}
        <Picture source={Images.img_slogan_01} resizeMode="contain" style={styles.slogan} />
      </>
    );
  }
  return (
    <AppText
      role="heading"
      style={[
        styles.text,
        {
          color: R.Colors.homeTextDescription,
          fontFamily: R.Fonts.bold,
          fontSize: Dimens.isRatioEqualOrSmallerThanNormal ? 22 : 24,
        },
      ]}
      text={R.I18n.t(asksForFavorite ? 'guideline_favorite_store' : 'home_description')}
    />
  );
}

/** Leads a member without a favourite store to the store searches. */
export function HomeView(props: HomeViewProps) {
  const { navigation, showTopView = true, showTextRequireFavorite = false } = props;
  // Read during rendering, not when the module is imported, so resources that are loaded later
  // still count.
  const { Colors, Images, Layout, Enums } = R;
  const topBar = {
    titleStyle: { color: Colors.titleHomeScreen },
    backgroundColor: Colors.homeNavBar,
    useTitleImage: Layout.showLogoInTopView,
    imageTitle: Images.ic_logo_horizontal,
  };
  // Spreading false adds no props, so without the top view `Page` gets no title, top bar or status
  // bar from here. The pictures lie in an absolutely placed view before the content, so they take
  // no room from it and are drawn behind it. An image of 0 is left out: two pictures share the
  // height equally, and a single one fills it.
  return (
    <Page
      {...(showTopView && { title: R.I18n.t('search_store'), topBar, statusBar: Enums.STATUS_BAR_CONTENT_MODE.HOME })}
      onBack={null}
      backgroundColor={Colors.homeBackground}
    >
      <View style={StyleSheet.absoluteFill}>
        {[Images.bg_store_01, Images.bg_store_02].map(
          (image, index) =>
            image !== 0 && <Picture key={index} source={image} resizeMode="cover" style={styles.half} />,
        )}
      </View>
      <View style={[styles.content, { gap: R.Dimens.isSmallWidth ? 16 : 32 }]}>
        <Slogan asksForFavorite={showTextRequireFavorite} />
        <SearchButtonsView navigation={navigation} />
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({
  half: { flex: 1, width: '100%' },
  content: { alignItems: 'center', flex: 1, justifyContent: 'center', paddingVertical: 16 },
  text: { paddingHorizontal: 16, textAlign: 'center' },
  slogan: { height: 107, maxWidth: '100%', width: 317 },
  smallSlogan: { height: 54, width: 220 },
});
