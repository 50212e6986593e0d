/*
 * Shows ranking strips with one, two and three units in the gallery. All strips report presses to
 * one shared handler, which puts the index of the pressed unit into state, and a text below them
 * displays it. The data is fixed, so nothing has to be fetched.
 */
import { useState } from 'react';

import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';
import { AppText } from '#/uikit/text/AppText';

import { RankingCells } from './RankingStrip';

/**
 * The first strip also uses a copy of this standing with position 1 and a chartId of its own, so
 * no two units in a strip share an id.
 */
const points = { chartId: 'a', name: '累計ポイントランキング', position: 128, rewardAmount: 12480, unitShort: 'P' };
const visits = { chartId: 'b', name: '来店回数', position: 3, rewardAmount: 14, unitShort: '回' };
/**
 * Position 0 stands for a member without a place.
 */
const coins = { chartId: 'c', name: 'コイン', position: 0, rewardAmount: 0, unitShort: 'C' };

const style = { buttonLeft: { backgroundColor: '#BF0200' }, triangle: { color: '#BF0200' } };

function Strips() {
  const [told, setTold] = useState('');
  const press = (index: number) => setTold(`unit ${index}`);
  return (
    <>
      <State name="one unit" wide>
        <RankingCells standings={[points, { ...points, chartId: 'd', position: 1 }]} onPress={press} />
      </State>
      <State name="two units" wide>
        <RankingCells standings={[points, visits]} onPress={press} customStyle={style} />
      </State>
      <State name="three units, one without a place" wide>
        <RankingCells standings={[points, visits, coins]} onPress={press} />
      </State>
      <AppText text={told} />
    </>
  );
}

export const rankingSection: GallerySection = { name: 'Ranking', Section: Strips };
