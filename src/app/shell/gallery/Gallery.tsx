/*
 * Renders the entries of `gallerySections` on one scrolling page, each below its name. The name is
 * also the React key and part of the `testID`, so it must be unique.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { gallerySections } from './gallerySections';

/** Shows the shared controls in all their states. `only` is the name of a single section to show. */
export function Gallery({ only }: { only?: string }) {
  // An empty `only` shows all sections, and an unknown name leaves the page empty.
  const sections = gallerySections.filter(({ name }) => !only || name === only);
  return (
    <ScrollView role="main" contentContainerStyle={styles.page}>
      {sections.map(({ name, Section }) => (
        <View key={name} testID={`gallery-${name}`}>
          <Text role="heading" aria-level={2} style={styles.title}>
            {name}
          </Text>
          <View style={styles.states}>
            <Section />
          </View>
        </View>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: '#FFFFFF', padding: 8, gap: 24 },
  title: { color: 'black', fontSize: 20, fontWeight: '700', margin: 12 },
  states: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-start' },
});
