/*
 * Draws a field's options as radio buttons, two to a row, and reports a press through `onChoose`.
 * optionRows cuts a slice of two at each even index, so five options give rows of 2, 2 and 1, and
 * a field without values gives none. The choice is not stored here: the icon follows
 * `field.value`.
 */
import { StyleSheet, View } from 'react-native';

import type { RegistrationField } from '#/core/api/types/registration';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { labelOfField } from '#/uikit/fields/fieldRules';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

/**
 * Used as a minimum, so a name that wraps can make its row taller. The hitSlop of 3 brings the
 * touch height to 38 + 3 + 3 = 44.
 */
export const OPTION_ROW_HEIGHT = 38;

/** The options of a field in pairs. The last one may be alone. */
export const optionRows = ({ values = [] }: RegistrationField) =>
  values.flatMap((_, index) => (index % 2 === 0 ? [values.slice(index, index + 2)] : []));

interface OptionRowsProps {
  field: RegistrationField;
  color?: string;
  onChoose: (optionId: string) => void;
}

/** A few options, of which the member ticks one. */
export function OptionRows({ field, color, onChoose }: OptionRowsProps) {
  return (
    <View role="radiogroup" aria-label={labelOfField(field)}>
      {optionRows(field).map((options, row) => (
        <View key={row} style={styles.row}>
          {options.map(({ id, optionName }, column) => {
            const isChosen = id === field.value;
            return (
              <PressArea
                key={id}
                role="radio"
                aria-checked={isChosen}
                label={optionName}
                testID={R.getString(R.IDs.genderButton, column === 0 ? row : optionName)}
                hitSlop={3}
                onPress={() => onChoose(id)}
                style={styles.option}
              >
                <Icon name={isChosen ? R.IconName.ic_checked : R.IconName.ic_uncheck} size={20} color={color} />
                <AppText style={[styles.name, { color }]} text={optionName} />
              </PressArea>
            );
          })}
        </View>
      ))}
    </View>
  );
}

/**
 * Options have flex 1, so a pair shares the width equally and a last one alone takes the whole
 * row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  option: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: 8, minHeight: OPTION_ROW_HEIGHT },
  name: { flexShrink: 1, fontSize: 16 },
});
