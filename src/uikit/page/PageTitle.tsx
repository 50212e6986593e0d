import { useNavigation, useRoute } from '@react-navigation/native';
import { type ReactNode, useEffect, useRef } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { useIsShown } from '#/core/hooks/useIsShown';
import { useTransitionEnd } from '#/core/navigation/useTransitionEnd';
import { isFocusLost, isTyping, moveFocus } from '#/platform/focus';

/** The title of the page in front. It is part of the page, or of what several pages share, such as the bar over the tabs. */
let titleInFront: View | undefined;
/** Set while the page in front has opened, but its code is still loading, and so there is no title yet. */
let onTitle: (() => void) | undefined;

/** Moves screen readers to the title in front, unless the member is typing. The returned function moves them back. */
export const focusTitle = () => (titleInFront && !isTyping() ? moveFocus(titleInFront) : undefined);

/**
 * After a sign-in or the use of a coupon, the button that led there is gone, and so is the focus. Called when a title
 * comes to the front and when a page or the last layer has closed, because any of them can be the last.
 */
export function beginIfLost(): void {
  if (isFocusLost()) focusTitle();
}

interface PageTitleProps {
  /** What screen readers say. Undefined for a bar without a title. */
  title: string | undefined;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** The place of a page's title, as a text or a picture. Screen readers begin here. */
export function PageTitle({ title, style, children }: PageTitleProps) {
  const view = useRef<View>(null);
  const isInFront = useIsShown() && Boolean(title);
  useEffect(() => {
    const own = view.current;
    if (!isInFront || !own) return undefined;
    titleInFront = own;
    onTitle?.();
    onTitle = undefined;
    beginIfLost();
    return () => {
      if (titleInFront === own) titleInFront = undefined;
    };
  }, [isInFront]);
  return (
    <View
      ref={view}
      {...(title && { accessible: true, role: 'heading', 'aria-level': 1, 'aria-label': title })}
      style={style}
    >
      {children}
    </View>
  );
}

/**
 * Screen readers begin an opened page at its title. When it closes, they return to the control that opened it, or begin
 * at the title of the page that is then in front.
 */
export function usePageFocus(): void {
  const navigation = useNavigation();
  const { key } = useRoute();
  const giveBack = useRef<() => void>(undefined);
  useTransitionEnd(() => {
    const { type, routes } = navigation.getState() ?? {};
    const isOpened = type === 'stack' && routes?.[0]?.key !== key && navigation.isFocused();
    if (!isOpened) return;
    const begin = () => {
      giveBack.current = focusTitle() ?? giveBack.current;
    };
    if (titleInFront) begin();
    else onTitle = begin;
  });
  useEffect(
    () => () => {
      onTitle = undefined;
      if (!isTyping()) giveBack.current?.();
      beginIfLost();
    },
    [],
  );
}
