/*
 * Turns a list of stamps into a carousel of card pages, with an optional badge for the open page.
 * The card is derived while rendering, and updateCard returns the same object for unchanged
 * content, so the identity of the card decides when state is stored and when the carousel turns.
 * The open page is tracked separately, because it also follows the user's swipes.
 */
import { useEffect, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import { type CarouselHandle, ReanimatedCarousel } from '#/uikit/carousel/ReanimatedCarousel';

import { emptyCard, type StampCardContent, updateCard } from './stampCard';
import { StampPageBadge } from './StampPageBadge';
import { type StampCellSizes, StampPageView } from './StampPageView';

/** Delay before the card turns to the page with a new stamp. */
const TURN_AFTER = 500;

interface StampsViewProps extends Partial<StampCardContent>, StampCellSizes {
  showPaging?: boolean;
  /** Style of the badge with the page number. */
  pagingStyle?: StyleProp<ViewStyle>;
  /** Called with the width of the badge. */
  setPagingWidthCallback?: (width: number) => void;
}

/** A member's stamps on the pages of a card. It opens at the page with the latest stamp. */
export function StampsView({ showPaging, pagingStyle, setPagingWidthCallback, ...props }: StampsViewProps) {
  const { stampData = [], maxItem = 0, numberItemsOfRow = 5, numberOfRow = 2, ...others } = props;
  // What is left after taking out the content are the cell sizes, which go unchanged to each page.
  const { tierMediaInfo, mode = 'Auto', onlyRenderDefault = true, ...sizes } = others;
  const content = { stampData, maxItem, numberItemsOfRow, numberOfRow, tierMediaInfo, mode, onlyRenderDefault };
  const [known, setCard] = useState(emptyCard);
  const [shown, setShown] = useState(0);
  const card = updateCard(known, content);
  // Setting state while rendering makes React render again at once. This ends only because
  // updateCard then returns the stored card itself.
  if (card !== known) {
    setCard(card);
    // Only the first card with pages sets the open page directly. Later cards leave it alone until
    // the carousel has turned and reports its new page.
    if (!known.pages.length) setShown(card.lastStamped);
  }

  const carousel = useRef<CarouselHandle>(null);
  // Runs for each new card, not for each render. A card that arrives within the delay, or
  // unmounting, cancels the pending turn, so the carousel goes only to the latest target.
  useEffect(() => {
    const turning = setTimeout(() => carousel.current?.scrollTo({ index: card.lastStamped }), TURN_AFTER);
    return () => clearTimeout(turning);
  }, [card]);

  if (!card.pages.length) return null;
  // With 5 columns and 2 rows the second page starts at number 11. A new stamp lands at once on
  // the open page, but on another page it waits as long as the turn does.
  const cellsOfPage = numberItemsOfRow * numberOfRow;
  return (
    <View style={styles.card}>
      <ReanimatedCarousel
        ref={carousel}
        data={card.pages}
        width={R.Dimens.MAX_WIDTH}
        defaultIndex={card.lastStamped}
        onSnapToItem={setShown}
        renderItem={({ item, index }) => (
          <StampPageView
            {...sizes}
            page={item}
            columns={numberItemsOfRow}
            rows={numberOfRow}
            firstNumber={index * cellsOfPage + 1}
            newStamp={card.newStamp}
            newStampDelay={index === shown ? 0 : TURN_AFTER}
            label={R.I18n.t('stamps_collected', {
              page: index + 1,
              count: Math.min(stampData.length, maxItem),
              target: maxItem,
            })}
          />
        )}
      />
      {showPaging && <StampPageBadge page={shown + 1} style={pagingStyle} onWidth={setPagingWidthCallback} />}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flex: 1, justifyContent: 'center' },
});
