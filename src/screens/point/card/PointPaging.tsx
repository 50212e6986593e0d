import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';

interface PointPagingProps {
  number?: number;
  currentPage?: number;
}

/** The dots below the pages. They show the position and cannot be pressed. */
export function PointPaging({ number = 0, currentPage = 0 }: PointPagingProps) {
  const { paginCircleCurrent, pagingCircle } = R.Colors;
  return (
    // Screen readers get the position from the pages themselves.
    <View aria-hidden style={[styles.row, { width: R.Dimens.MAX_WIDTH - R.Dimens.MARGIN_LARGE }]}>
      {Array.from({ length: number }, (_, page) => (
        <View
          key={`PointPaging_${page}`}
          style={[styles.dot, { backgroundColor: page === currentPage ? paginCircleCurrent : pagingCircle }]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', height: 16, justifyContent: 'center' },
  dot: { borderRadius: 4, height: 8, marginHorizontal: 4, width: 8 },
});
