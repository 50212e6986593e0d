/*
 * Presents one staff member: name and store, a slider of photos, a profile in HTML and a button
 * for a tip. The person comes from the route, but a newer record in the app's state takes
 * precedence. `PhotoBox` loads the photos by the person's id and shows `NoPhotos` while it has
 * none. A tap on a photo opens the viewer with the whole list and the place of that photo. The tip
 * button looks up the member's account for this store before it navigates.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { StyleSheet, View } from 'react-native';

import { Toast } from '#/core/handles/toast';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useAppStore } from '#/core/hooks/useAppStore';
import type { Routes } from '#/core/navigation/routes';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';
import { SliderView } from '#/uikit/carousel/SliderView';
import { WebViewAutosize } from '#/uikit/layout/WebViewAutosize';
import { type Fetch, FetchedPlace, useFailureNotice } from '#/uikit/lists/FetchedList';
import { Page } from '#/uikit/page/Page';
import { Spinner } from '#/uikit/progress/Spinner';
import { AppText } from '#/uikit/text/AppText';

import { entryAtStore, staffField } from '../staffMembers';
import { useStaff } from './useStaff';

/**
 * Height divided by width: a box 300 wide is 225 high. Box, placeholder and slider share it, so
 * the page does not jump when the photos replace the avatar.
 */
const RATIO = 0.75;

/** Shown until the photos arrive, and if there are none. */
function NoPhotos({ query, width }: { query: Fetch; width: number }) {
  // One avatar serves both cases: dimmed under a spinner during loading, and afterwards as the
  // content of `FetchedPlace`, which also receives the query.
  const nobody = <Picture source={R.Images.ic_avatar_default} style={{ height: width * RATIO, width }} />;
  if (!query.isLoading) return <FetchedPlace query={query}>{nobody}</FetchedPlace>;
  return (
    <>
      <View style={styles.waiting}>{nobody}</View>
      <Spinner color="white" style={StyleSheet.absoluteFill} />
    </>
  );
}

interface PhotoBoxProps {
  staffId: string;
  /**
   * Receives the complete list along with the index, because the viewer gets both as its route
   * params.
   */
  onPress: (images: string[], activeIndex: number) => void;
}

function PhotoBox({ staffId, onPress }: PhotoBoxProps) {
  // `gallery` stays undefined until the photos are in the app's state. The first answer may bring
  // just the folders, and the photos follow in another run of the query.
  const { gallery, query } = useStaff(staffId);
  // A missing gallery and a gallery without media both become an empty list, so the length alone
  // decides what is drawn.
  const images = gallery?.media?.map(({ mediaURL }) => mediaURL) ?? [];
  // The second argument is true exactly when `NoPhotos` is not drawn. A failed fetch then has no
  // `FetchedPlace` on the page.
  useFailureNotice(query, images.length > 0);
  // Leaves out the page's padding of 16 on both sides. With a `MAX_WIDTH` of 375, the box is 343
  // wide and 257.25 high, and the slider gets 341 because the border takes 1 on each side.
  const width = R.Dimens.MAX_WIDTH - 32;
  return (
    <View style={[styles.box, { borderColor: R.Colors.grey50, height: width * RATIO, width }]}>
      {images.length > 0 ? (
        <SliderView
          data={images.map((uri, index) => ({
            id: String(index),
            type: 'image',
            uri,
            title: `${index + 1}/${images.length}`,
          }))}
          width={width - 2}
          aspectRatio={RATIO}
          useUnderline={false}
          sliderOnClick={({ uri }) =>
            () =>
              onPress(images, Math.max(0, images.indexOf(uri)))
            }
        />
      ) : (
        <NoPhotos query={query} width={width} />
      )}
    </View>
  );
}

/** One staff member, with photos and profile. */
export function GalleryStaffPage({ navigation, route }: StackScreenProps<Routes, 'GalleryStaff'>) {
  const { staff: opened, store } = route.params;
  const staffs = useAppSelector(({ photoGallery }) => photoGallery.staffsMapping[store.id]);
  // Prefers the record from the latest fetch of this store's staff. The one from the route remains
  // in use if no list is there or the person is no longer in it.
  const staff = staffs?.find(({ id }) => id === opened.id) ?? opened;
  const { getState } = useAppStore();
  const html = staffField(staff, 'STAFF_HTML')?.value;
  // Reads the accounts at the moment of the press, so the page need not be drawn again when they
  // change. The tip page needs `accountInfo`; without an entry for this store, a toast appears and
  // the page stays.
  const tip = () => {
    const accountInfo = entryAtStore(getState().user.accounts, store);
    if (accountInfo)
      navigation.navigate('GalleryTipStaff', { selectedStaff: staff, selectedStore: store, accountInfo });
    else Toast.say('Missing `accountInfo`');
  };
  const { Colors, Fonts } = R;
  const footer = (
    <View style={styles.footer}>
      <ColoredButton
        title={R.I18n.t('btn_photo_gallery_tip')}
        titleColor={Colors.galleryTipButtonTitle}
        backgroundColor={Colors.galleryTipButtonBackground}
        boldStyle={{ fontFamily: Fonts.bold }}
        onClicked={tip}
      />
    </View>
  );
  // The page does the scrolling and the web view has its own turned off, so the profile moves
  // along with the photos. A missing or empty profile leaves out the web view.
  return (
    <Page
      title={R.I18n.t('staff_gallery_nav_title')}
      backgroundColor={Colors.white}
      scrolls="page"
      scrollProps={{ bounces: false, showsVerticalScrollIndicator: false, contentContainerStyle: styles.content }}
      footer={footer}
    >
      <View>
        <AppText
          role="heading"
          style={[styles.name, { color: Colors.dark, fontFamily: Fonts.bold }]}
          text={staff.customer?.name}
        />
        <AppText style={[styles.store, { fontFamily: Fonts.bold }]} text={store.namePublic} />
      </View>
      <PhotoBox
        staffId={staff.id}
        onPress={(images, activeIndex) => navigation.navigate('GalleryImageViewer', { images, activeIndex })}
      />
      {html ? (
        <WebViewAutosize
          htmlString={html}
          fontSize={12}
          webStyle="margin:0;"
          textColor={Colors.dark}
          backgroundColor={Colors.white}
          defaultHeight={16}
          scrollEnabled={false}
          animated={false}
        />
      ) : null}
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { gap: 16, padding: 16 },
  name: { fontSize: 24 },
  store: { fontSize: 16 },
  box: { borderWidth: 1, overflow: 'hidden' },
  waiting: { opacity: 0.35 },
  footer: { paddingHorizontal: 64, paddingVertical: 16 },
});
