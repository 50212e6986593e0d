import { StyleSheet, View } from 'react-native';

import { type BadgePath, useHasNews } from './badges';

interface DotBadgeViewProps {
  isVisible: boolean;
  path: BadgePath;
  color: string;
}

/** A dot in the upper right corner of the view around it. */
export function DotBadgeView({ isVisible, path, color }: DotBadgeViewProps) {
  const hasNews = useHasNews(path);
  return isVisible && hasNews ? <View style={[styles.dot, { backgroundColor: color }]} /> : null;
}

const styles = StyleSheet.create({
  dot: { borderRadius: 5, height: 10, position: 'absolute', right: 2, top: 4, width: 10 },
});
