/*
 * Shows the chosen text, or a hint, in a field that opens a sheet from the bottom of the screen.
 * The choice is kept here as an index into `values`, and the parent hears of it through
 * `onSelectedValue`. A press on a row stores the index, closes the sheet and reports; a press on
 * the dark ground or a close request from the layer closes it without a change.
 */
import { useState } from 'react';
import { Animated, FlatList, Pressable, StyleSheet, View } from 'react-native';

import { hexToRgbA } from '#/core/utils/color';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { useInsets } from '#/uikit/page/useInsets';
import { Layer } from '#/uikit/popups/Layer';
import { useModalMotion } from '#/uikit/popups/useModalMotion';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

/**
 * Height of a row in the sheet. The style and `getItemLayout` must both use it, because the list
 * computes from it where to start: with row 10 chosen, it opens at offset 520 without measuring
 * the rows before it.
 */
const ROW = 52;

export interface SelectionFieldProps {
  values?: readonly string[];
  /** The choice at the start. Later changes have no effect. */
  selectedValue?: string;
  /** Shown while nothing is chosen. */
  hint?: string;
  onSelectedValue?: (value: string, position: number) => void;
}

/** A bordered field that opens a sheet with a list of texts to choose from. */
export function SelectionField({ values = [], selectedValue, hint, onSelectedValue }: SelectionFieldProps) {
  // A `selectedValue` that is not among the values also gives -1, which counts as nothing chosen.
  // The list then starts at its first row.
  const [position, setPosition] = useState(() => (selectedValue === undefined ? -1 : values.indexOf(selectedValue)));
  const [isOpen, setIsOpen] = useState(false);
  // The layer follows `isMounted` and not `isOpen`, so that the hook decides when it goes away,
  // and `ground` sets the opacity of the sheet and the ground together.
  const { ground, isMounted } = useModalMotion(isOpen);
  const insets = useInsets();
  const close = () => setIsOpen(false);
  // Choosing the current row again still closes the sheet and reports the value once more.
  const choose = (index: number) => {
    setPosition(index);
    close();
    onSelectedValue?.(values[index] ?? '', index);
  };
  // Undefined for position -1, and also if `values` has become too short for the position. The
  // field shows the hint in both cases.
  const chosen = values[position];
  return (
    <>
      <PressArea
        label={[hint, chosen].filter(Boolean).join(' ')}
        aria-expanded={isOpen}
        onPress={() => setIsOpen(!isOpen)}
        style={[styles.field, { borderColor: R.Colors.black }]}
      >
        <AppText
          numberOfLines={1}
          style={[
            styles.text,
            chosen === undefined
              ? { color: R.Colors.dark_grey }
              : { color: R.Colors.light_black, fontFamily: R.Fonts.bold },
          ]}
          text={chosen ?? hint}
        />
        <Icon name={R.IconName.ic_next} size={24} color={R.Colors.grey} />
      </PressArea>
      <Layer visible={isMounted} label={hint} onRequestClose={close}>
        <Animated.View style={[styles.layer, { opacity: ground }]}>
          <Pressable accessible={false} aria-hidden tabIndex={-1} onPress={close} style={styles.ground} />
          <View style={[styles.sheet, { maxHeight: 0.8 * R.Dimens.MAX_HEIGHT, paddingBottom: insets.bottom }]}>
            <FlatList
              data={values}
              keyExtractor={(_, index) => String(index)}
              initialNumToRender={20}
              initialScrollIndex={Math.max(0, position)}
              getItemLayout={(_, index) => ({ length: ROW, offset: ROW * index, index })}
              renderItem={({ item, index }) => {
                // Compares positions and not texts, so that only one row is marked even if a text
                // occurs twice.
                const isChosen = index === position;
                return (
                  <PressArea
                    role="radio"
                    label={item}
                    aria-checked={isChosen}
                    onPress={() => choose(index)}
                    style={[
                      styles.row,
                      { borderBottomColor: R.Colors.grey },
                      isChosen && { backgroundColor: hexToRgbA(R.Colors.primary, 0.1) ?? undefined },
                    ]}
                  >
                    <AppText
                      numberOfLines={1}
                      style={[styles.text, { color: R.Colors.light_black, fontFamily: R.Fonts.bold }]}
                      text={item}
                    />
                  </PressArea>
                );
              }}
            />
          </View>
        </Animated.View>
      </Layer>
    </>
  );
}

/**
 * The ground fills the layer and the sheet lies over it as a sibling, so a touch on the sheet does
 * not also close it.
 */
const styles = StyleSheet.create({
  layer: { flex: 1 },
  field: {
    alignItems: 'center',
    borderWidth: 1,
    flexDirection: 'row',
    gap: 8,
    height: 44,
    marginHorizontal: 32,
    paddingHorizontal: 16,
  },
  text: { flex: 1, fontSize: 16 },
  ground: { ...StyleSheet.absoluteFill, backgroundColor: '#00000080' },
  sheet: { backgroundColor: 'white', bottom: 0, left: 0, position: 'absolute', right: 0 },
  row: {
    alignItems: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    height: ROW,
    paddingHorizontal: 32,
  },
});
