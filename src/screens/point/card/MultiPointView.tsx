import { type ReactNode, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import type { PointAccountView } from '#/store/selectors/pointAccount';
import { type CarouselHandle, ReanimatedCarousel } from '#/uikit/carousel/ReanimatedCarousel';

interface MultiPointViewProps {
  data: readonly PointAccountView[];
  /** A new function redraws the pages. */
  renderItem: (account: PointAccountView) => ReactNode;
  currentIndex?: number;
  changeCurrentAccount?: (index: number) => void;
}

/** The member's accounts as pages. A swipe changes the current account, and a change of the account turns the page. */
export function MultiPointView({ data, renderItem, currentIndex = 0, changeCurrentAccount }: MultiPointViewProps) {
  const carousel = useRef<CarouselHandle>(null);
  useEffect(() => {
    if (carousel.current && carousel.current.activeIndex !== currentIndex) {
      carousel.current.scrollTo({ index: currentIndex });
    }
  }, [currentIndex]);
  return (
    <View style={styles.pages}>
      <ReanimatedCarousel
        ref={carousel}
        data={data}
        width={R.Dimens.MAX_WIDTH}
        defaultIndex={currentIndex}
        renderItem={({ item }) => renderItem(item)}
        onSnapToItem={changeCurrentAccount}
      />
    </View>
  );
}

const styles = StyleSheet.create({ pages: { flex: 1 } });
