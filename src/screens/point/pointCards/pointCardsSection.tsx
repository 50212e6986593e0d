import { createElement } from 'react';
import { StyleSheet, View } from 'react-native';

import { Point, type PointLayoutName } from '#/template/Point';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';

import { type CardSample, cardSampleNames } from './cardSamples';
import { SampleCard } from './SampleCard';

const layoutNames = Object.keys(Point.Layout) as PointLayoutName[];

/** Each card needs its own window: it takes its size from the window, and its layout tables serve only one card. */
function Cards() {
  return layoutNames.map((layout) => (
    <State key={layout} name={layout}>
      <View style={styles.members}>
        {cardSampleNames.map((member) =>
          createElement('iframe', {
            key: member,
            src: `/?gallery=PointCards&layout=${layout}&member=${member}`,
            title: `${layout}, ${member}`,
            loading: 'lazy',
            style: { border: '1px solid #d5d5d5', height: 844, width: 390 },
          }),
        )}
      </View>
    </State>
  ));
}

function Section() {
  const query = new URLSearchParams(location.search);
  const layout = query.get('layout') as PointLayoutName | null;
  if (layout) {
    return (
      <View style={styles.card}>
        <SampleCard layout={layout} member={(query.get('member') ?? 'silver') as CardSample} />
      </View>
    );
  }
  // Sixty cards take long to draw, so they have a page of their own.
  if (query.get('gallery') === 'PointCards') return <Cards />;
  return (
    <State name="all layouts">{createElement('a', { href: '/?gallery=PointCards' }, '/?gallery=PointCards')}</State>
  );
}

export const pointCardsSection: GallerySection = { name: 'PointCards', Section };

const styles = StyleSheet.create({
  card: { backgroundColor: 'white', inset: 0, position: 'fixed' as 'absolute' },
  members: { flexDirection: 'row', gap: 8 },
});
