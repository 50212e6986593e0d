/*
 * Arranges its children by position into a scrolling part and, for members, a fixed footer below
 * it. The login state decides which children are drawn and where the room for the floating pin
 * goes.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { R } from '#/resource/registry';
import { floatingPinRoom } from '#/uikit/buttons/FloatingPinButton';

import { useBuilder } from '../../DynamicComponent';
import { InsideScroll } from '../layout/boxes';

/**
 * A page of contents. Each position among its children has a meaning: header, body, footer for members, part for
 * visitors, and then everything else.
 */
export function BasicCMSLayout({ children }: { children?: ReactNode }) {
  const { refreshControl } = useBuilder();
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  // A single child is wrapped so that it becomes the header. A child that is false or null still
  // takes up its position, so callers can leave out a part without moving the later ones.
  const [header, body, footer, forVisitors, ...extras] = [children].flat() as ReactNode[];
  const hasFooter = isLoggedIn && Boolean(footer);
  // With a footer the room goes below the footer, on the outer view. Without one it goes inside
  // the scrolled content, so that the last contents can be scrolled clear of the pin.
  const pinRoom = { paddingBottom: isLoggedIn ? floatingPinRoom() : 0 };
  return (
    <View style={[styles.fill, { backgroundColor: R.Colors.background }, hasFooter && pinRoom]}>
      <ScrollView
        refreshControl={refreshControl}
        showsVerticalScrollIndicator={false}
        style={styles.fill}
        contentContainerStyle={[styles.content, !hasFooter && pinRoom]}
      >
        <InsideScroll>
          {header}
          {!isLoggedIn && forVisitors}
          {body}
        </InsideScroll>
      </ScrollView>
      {hasFooter && footer}
      {extras}
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 }, content: { flexGrow: 1 } });
