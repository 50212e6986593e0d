/*
 * Lists a registration field's options in a PickerModal, where one press is the whole choice. The
 * press sends the ids of the field and the option to `callback`, and nothing here remembers it:
 * the checked state and the bold text follow `field.value`, so they move only when the owner
 * passes a changed field. Cancelling goes through `toggle` instead. No onSet is passed, so the
 * panel has just the cancel button.
 */
import { FlatList, type ImageStyle, type StyleProp, StyleSheet, View } from 'react-native';

import type { RegistrationField } from '#/core/api/types/registration';
import { Picture } from '#/platform/picture';
import type { PictureSource } from '#/platform/picture.types';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';

import { PickerModal } from './PickerModal';

export interface OptionListPickerViewProps<Id> {
  visible?: boolean;
  title?: string;
  /** The field whose options are listed. */
  value?: RegistrationField;
  id: Id;
  /** Called as soon as an option is pressed. The form closes the picker. */
  callback: (id: Id, optionId: string) => void;
  toggle: (id: '', value: '', visible: false, name: '') => void;
  pickerItemTextColor?: string;
  /** Shown below the title. */
  sourceImage?: PictureSource;
  /**
   * Applied after the picture's own style, so it can override the centring and the margin of 16.
   */
  styleImage?: StyleProp<ImageStyle>;
}

const Divider = () => <View style={styles.divider} />;

/** A form field's options in a list. */
export function OptionListPickerView<Id>(props: OptionListPickerViewProps<Id>) {
  // Without a field or its values the children are undefined, and PickerModal then draws only the
  // dimmed background. An empty list still counts as content and gives a panel without options.
  const { visible, title, value: field, id, callback, toggle, pickerItemTextColor: color = 'grey' } = props;
  const { sourceImage, styleImage } = props;
  return (
    <PickerModal visible={visible} title={title} edge={72} onCancel={() => toggle('', '', false, '')}>
      {field?.values && (
        <>
          {sourceImage !== undefined && (
            <Picture source={sourceImage} resizeMode="contain" style={[styles.picture, styleImage]} />
          )}
          <FlatList
            data={field.values}
            keyExtractor={(option) => option.id}
            showsVerticalScrollIndicator={false}
            ItemSeparatorComponent={Divider}
            style={styles.list}
            contentContainerStyle={styles.listContent}
            renderItem={({ item: { id: optionId, optionName } }) => (
              <PressArea
                testID={R.getString(R.IDs.itemButton, optionName)}
                role="radio"
                label={optionName}
                aria-checked={optionId === field.value}
                onPress={() => callback(id, optionId)}
                style={styles.option}
              >
                <AppText
                  style={[styles.text, { color }, optionId === field.value && { fontFamily: R.Fonts.bold }]}
                  text={optionName}
                />
              </PressArea>
            )}
          />
        </>
      )}
    </PickerModal>
  );
}

/**
 * The list may shrink but not grow. A short one keeps the panel as low as its rows, and a long one
 * gives way at the panel's maximum height and scrolls, which leaves the buttons in view.
 */
const styles = StyleSheet.create({
  picture: { alignSelf: 'center', marginBottom: 16 },
  list: { flexGrow: 0, flexShrink: 1 },
  listContent: { paddingBottom: 32 },
  divider: { backgroundColor: '#d5d5d5', height: StyleSheet.hairlineWidth },
  option: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    paddingHorizontal: 16,
    paddingVertical: 8,
  },
  text: { fontSize: 17, textAlign: 'center' },
});
