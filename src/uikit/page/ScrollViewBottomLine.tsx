/*
 * Wraps a scroll view and shows two thin lines beneath it until the reader nears the end. Two
 * layout handlers and the scroll handler each report one number to a shared record, and every
 * report decides anew whether the lines show.
 */
import { useRef, useState } from 'react';
import { ScrollView, type ScrollViewProps, StyleSheet, View } from 'react-native';

const LINE = 2;

/** A scroll view with two lines at its lower edge while there is more to read below. */
export function ScrollViewBottomLine({ children, style, ...others }: ScrollViewProps) {
  const [hasMore, setMore] = useState(false);
  // Kept outside state, so that scrolling renders again only when `hasMore` flips.
  const measures = useRef({ visible: 0, content: 0, offset: 0 }).current;
  const update = (news: Partial<typeof measures>) => {
    const { visible, content, offset } = Object.assign(measures, news);
    // With 1000 of content and 600 visible, an offset of 397 leaves 3 and shows the lines; 398
    // leaves 2 and hides them.
    setMore(content > visible && content - visible - offset > LINE);
  };
  return (
    <View style={[styles.view, style]} onLayout={({ nativeEvent }) => update({ visible: nativeEvent.layout.height })}>
      <ScrollView
        {...others}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => update({ offset: nativeEvent.contentOffset.y })}
      >
        <View onLayout={({ nativeEvent }) => update({ content: nativeEvent.layout.height })}>{children}</View>
      </ScrollView>
      <View style={[styles.fold, { opacity: hasMore ? 1 : 0 }]}>
        <View style={styles.line} />
        <View style={styles.line} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  view: { flex: 1 },
  fold: { pointerEvents: 'none' },
  line: { backgroundColor: 'rgb(245, 245, 245)', height: LINE, marginBottom: LINE },
});
