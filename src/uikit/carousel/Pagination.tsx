import { type ReactNode, type Ref, useImperativeHandle, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';

import { DotRow } from './DotRow';
import { PaginationItem } from './PaginationItem';

export interface PaginationHandle {
  /** Moves the active dot for a pager that does not pass `activePage`. */
  _selectPage(index: number): void;
}

interface PaginationProps {
  numberOfPage: number;
  /** Each change of it moves the active dot. */
  activePage?: number;
  activeColor?: string;
  inactiveColor?: string;
  itemInactiveScale?: number;
  /** Draws a page's dot. If it returns nothing, the usual disc is drawn. */
  renderItem?: (index: number, isActive: boolean) => ReactNode;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<PaginationHandle>;
}

/** Page dots for a pager that keeps its own index. */
export function Pagination(props: PaginationProps) {
  const { numberOfPage, activePage = 0, activeColor, inactiveColor, itemInactiveScale, renderItem, style, ref } = props;
  const [page, setPage] = useState(activePage);
  const [followed, setFollowed] = useState(activePage);
  if (followed !== activePage) {
    setFollowed(activePage);
    setPage(activePage);
  }
  useImperativeHandle(ref, () => ({ _selectPage: setPage }), []);
  return (
    <View
      accessible
      role="img"
      aria-label={`${R.I18n.t('carousel_page')} ${page + 1} / ${numberOfPage}`}
      style={[{ flex: 1 }, style]}
    >
      <DotRow
        numberOfPage={numberOfPage}
        renderDot={(index) => (
          <PaginationItem
            actived={index === page}
            activeColor={activeColor}
            inactiveColor={inactiveColor}
            inactiveScale={itemInactiveScale || undefined}
            customView={renderItem?.(index, index === page)}
          />
        )}
      />
    </View>
  );
}
