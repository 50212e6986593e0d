/*
 * Shows a scrolling page of 100 numbered coupons, each either inside a CouponShape or inside a
 * plain white view. Both variants get their text from the same words function, so a comparison of
 * the two measures the shape and not its content.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { mountRoot } from '#/platform/root';
import { R } from '#/resource/registry';
import { CouponShape } from '#/uikit/tickets/CouponShape';
import { edition } from '#edition';

R.load(edition.resources);

// The address decides what the page contains: tickets, or the same number of plain views with the same content.
const isPlain = location.search === '?plain';
const holes = { cutCircleBorderRadius: 4, markCircleRadius: 1, dash: 2 };

const words = (index: number) => (
  <View style={styles.words}>
    <Text style={styles.title}>餃子一人前 無料クーポン {index + 1}</Text>
    <Text>有効期限 2027年3月31日</Text>
  </View>
);

mountRoot('Bench', () => (
  <ScrollView testID="page" style={styles.page}>
    {Array.from({ length: 100 }, (_, index) =>
      isPlain ? (
        <View key={index} style={styles.plain}>
          {words(index)}
        </View>
      ) : (
        <CouponShape key={index} vertical height={188} cutEdgeWidth={40} {...holes}>
          {words(index)}
        </CouponShape>
      ),
    )}
  </ScrollView>
));

/**
 * The plain view is 180 high with a margin of 4 above and below, so it takes up 180 + 4 + 4 = 188,
 * the same number as the height given to CouponShape.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: '#EEEEEE' },
  plain: { backgroundColor: 'white', borderRadius: 10, height: 180, marginHorizontal: 8, marginVertical: 4 },
  words: { gap: 4, padding: 12 },
  title: { fontSize: 16, fontWeight: '700' },
});
