import { Children } from 'react';
import { View } from 'react-native';

import { R } from '#/resource/registry';

import type { PointSlots } from '../pointBlocks';
import { Default } from './Default';
import { Components } from './material';

/** The button for the member's code has a row of its own above the others, where there is room for two rows. */
export const Druvell: PointSlots = {
  ...Default,
  BottomView: () => {
    const { MAX_WIDTH, ButtonHeight, PADDING_MEDIUM, isRatioEqualOrSmallerThanNormal } = R.Dimens;
    const rows = isRatioEqualOrSmallerThanNormal ? 1 : 2;
    const height = rows * ButtonHeight + (rows + 1) * PADDING_MEDIUM;
    return (
      <View style={{ height, padding: PADDING_MEDIUM, width: MAX_WIDTH }}>
        {rows > 1 && (
          <View style={{ height: ButtonHeight, marginBottom: PADDING_MEDIUM }}>{Components.btnQRButton?.()}</View>
        )}
        <View style={{ flexDirection: 'row', height: ButtonHeight }}>
          {Children.toArray(Components.btnFeatureButtons?.())}
        </View>
      </View>
    );
  },
};
