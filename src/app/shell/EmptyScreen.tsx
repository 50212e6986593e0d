/*
 * Shows the route's name in the middle of an otherwise empty page, and puts the same name in the
 * test id.
 */
import { StyleSheet, Text, View } from 'react-native';

import { R } from '#/resource/registry';

/** Stands where a screen is still to come. */
export function EmptyScreen({ route }: { route: { name: string } }) {
  return (
    <View style={[styles.screen, { backgroundColor: R.Colors.background }]} testID={`screen-${route.name}`}>
      <Text>{route.name}</Text>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
