/*
 * Offers the genres held in the Redux state as cards in two columns and opens the stores of the
 * pressed one. The query passed in is used only while no genres are held; its result is not read
 * here, only the state is.
 */
import { useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { ScrollView, StyleSheet } from 'react-native';

import { api } from '#/core/api/api';
import type { Genre } from '#/core/api/types/store';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { getLogger } from '#/core/log/AppLogger';
import type { Routes } from '#/core/navigation/routes';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { LinearGradient } from '#/uikit/layout/LinearGradient';
import { FetchedPlace } from '#/uikit/lists/FetchedList';
import { EmptyStores } from '#/uikit/stores/EmptyStores';
import { AppText } from '#/uikit/text/AppText';

import type { GenreProps } from './StoreByGenreView';

/**
 * Serves as page padding, as space between cards and in the width of a card. The three must agree,
 * or two cards no longer fit in a row.
 */
const GAP = 16;

/** The genres of the stores, as cards to choose from. */
export function StoreGenreList({ screenProps: { query } }: { screenProps: GenreProps }) {
  const navigation = useNavigation<StackNavigationProp<Routes>>();
  const genres = useAppSelector(({ store }) => store.genres);
  // Without genres, FetchedPlace gets the query and the notice for an empty list. Once genres are
  // held, the cards show whatever the query is doing.
  if (genres.length === 0) {
    return (
      <FetchedPlace query={query}>
        <EmptyStores />
      </FetchedPlace>
    );
  }
  const open = (genre: Genre) => {
    // The next screen calls this optional method unchecked, so a server without it must be stopped
    // here. The press then only leaves a warning in the log.
    if (api.getStoresByGenre) navigation.navigate('StoresByGenre', { genre });
    else getLogger().warn('This server does not search stores by genre');
  };
  return (
    <ScrollView contentContainerStyle={styles.grid}>
      {genres.map((genre) => (
        <GenreCard key={genre.id} genre={genre} onPress={() => open(genre)} />
      ))}
    </ScrollView>
  );
}

function GenreCard({ genre: { title, logoURL }, onPress }: { genre: Genre; onPress: () => void }) {
  // Three gaps are taken off: left, middle and right. On a screen 375 wide, a card is (375 - 48) /
  // 2 = 163.5 wide and, at 16:9, about 92 high.
  const width = (R.Dimens.SCREEN_WIDTH - 3 * GAP) / 2;
  // Later children are painted over earlier ones: the picture, then the shade that darkens towards
  // its end, then the white title, which stays readable on a bright picture.
  return (
    <PressArea
      onPress={onPress}
      style={[styles.card, { backgroundColor: R.Colors.light_grey, height: (width * 9) / 16, width }]}
    >
      {logoURL ? (
        <Picture source={logoURL} resizeMode="cover" style={styles.picture} />
      ) : (
        <Picture source={R.Images.ic_placeholder} resizeMode="contain" style={styles.placeholder} />
      )}
      <LinearGradient colors={['transparent', '#00000080']} style={styles.shade} />
      <AppText numberOfLines={1} style={[styles.title, { fontFamily: R.Fonts.bold }]} text={title} />
    </PressArea>
  );
}

/**
 * React Native draws the card's shadow from elevation on Android and from the shadow values on
 * iOS, so both are given. Picture and shade repeat the card's radius of 8, because the card does
 * not clip its children.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: GAP, padding: GAP },
  card: {
    alignItems: 'center',
    borderRadius: 8,
    elevation: 3,
    justifyContent: 'center',
    shadowColor: '#000',
    shadowOffset: { width: 0, height: 2 },
    shadowOpacity: 0.25,
    shadowRadius: 3,
  },
  picture: { ...StyleSheet.absoluteFill, borderRadius: 8 },
  placeholder: { height: 40, width: 40 },
  shade: { ...StyleSheet.absoluteFill, borderRadius: 8 },
  title: { bottom: 6, color: 'white', fontSize: 14, left: 8, position: 'absolute', right: 8 },
});
