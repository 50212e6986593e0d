import { StyleSheet, View } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { valueAtPath } from '#/core/utils/lookup';

interface DotBadgeViewProps {
  isVisible: boolean;
  /** Where the application state holds what the dot tells of, such as "inbox.numOfUnreadMessages". */
  path: string;
  color: string;
}

/** A dot in the corner of what it stands on. */
export function DotBadgeView({ isVisible, path, color }: DotBadgeViewProps) {
  const hasNews = useAppSelector((state) => Boolean(valueAtPath(state, path)));
  return isVisible && hasNews ? <View style={[styles.dot, { backgroundColor: color }]} /> : null;
}

const styles = StyleSheet.create({
  dot: { borderRadius: 5, height: 10, position: 'absolute', right: 2, top: 4, width: 10 },
});
