/*
 * Edits one server entry, or adds a new one when the route carries no `item`. Typed text goes
 * through `changeValue` into the `environment` state, and an effect then validates the field that
 * was touched. Saving takes two steps: `submit` checks the form and starts the wait, and `finish`
 * checks it again, dispatches the change and goes back. The handles in `fields` link these steps
 * to the inputs, for validation, error messages and focus.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { RegistrationField } from '#/core/api/types/registration';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useEffectEvent } from '#/platform/useEffectEvent';
import type { Environment } from '#/resource/environment';
import { R } from '#/resource/registry';
import { AppButton } from '#/uikit/buttons/AppButton';
import { FieldView, type FieldViewHandle } from '#/uikit/fields/FieldView';
import { Page } from '#/uikit/page/Page';

import type { ConfigurationRoutes } from './configuration';
import { addEnvironment, editEnvironment } from './environmentChanges';
import { changeValue, type FormField, formFields } from './environmentForm';

/** How long the button shows that it is working. */
const WORK = 1000;

/**
 * Wraps a plain string as a registration field, the shape that `FieldView` takes. The form's own
 * name for the value serves as id, name and behavior alike.
 */
const fieldOf = (name: FormField, value: string): RegistrationField => ({
  id: name,
  name,
  value,
  behavior: name,
  displayStyle: name === 'name' ? '' : 'URL',
  fieldType: 'STRING',
  inputType: 'TEXTBOX',
  required: true,
});

/** The addresses of one server. */
export function EnvironmentForm({ navigation, route }: StackScreenProps<ConfigurationRoutes, 'Detail'>) {
  const { item } = route.params;
  const dispatch = useAppDispatch();
  // A new server starts as a copy of the active one, because not every value has a field here.
  const [environment, setEnvironment] = useState<Environment>(() => item ?? { ...ConfigLoader.activeEnv()!, name: '' });
  // An object and not just the name: a second change to the same field gives a new reference, so
  // the effect below runs again.
  const [changed, setChanged] = useState<{ field: FormField }>();
  const [inProcess, setInProcess] = useState(false);
  // One object for the life of the form. The ref callbacks fill it in, so a handle can be null or
  // absent and is read with `?.`.
  const fields = useRef<{ [Name in FormField]?: FieldViewHandle | null }>({}).current;

  // In an effect, because a field validates the text that it shows.
  useEffect(() => {
    if (changed) fields[changed.field]?.validate();
  }, [changed, fields]);

  const isValid = (): boolean => {
    // `filter` visits each field without stopping at the first fault, so all the errors show at
    // once.
    const faulty = formFields.filter((name) => fields[name]?.validate());
    // An edited server may keep its own name. For a new one `item` is undefined, so a match with
    // any listed name counts as taken.
    const isTaken = ConfigLoader.envs.some(({ name }) => name === environment.name && name !== item?.name);
    if (isTaken && !faulty.includes('name')) fields.name?.showErrorMessage(R.I18n.t('NAME_EXISTS_ERROR'));
    return faulty.length === 0 && !isTaken;
  };
  const finish = useEffectEvent(() => {
    setInProcess(false);
    // The fields can be changed while the button is working.
    if (!isValid()) return;
    dispatch(item ? editEnvironment(item, environment) : addEnvironment(environment));
    navigation.goBack();
  });
  useEffect(() => {
    if (!inProcess) return;
    const timer = setTimeout(() => finish(), WORK);
    // Leaving the page during the wait clears the timer, and then nothing is saved.
    return () => clearTimeout(timer);
  }, [inProcess]);
  const submit = () => {
    if (!inProcess && isValid()) setInProcess(true);
  };

  const color = R.Colors.primary;
  return (
    <Page title={item?.name ?? 'Add'} scrolls="form">
      <View style={styles.form}>
        {formFields.map((name, index) => {
          // Undefined for the last field, where the keyboard's key submits the form and does not
          // move the focus.
          const next = formFields[index + 1];
          return (
            <FieldView
              key={name}
              ref={(field) => {
                fields[name] = field;
              }}
              id={name}
              value={fieldOf(name, environment[name])}
              editable={name !== 'name' || !item}
              iconStyle={styles.noIcon}
              textColor={R.Colors.DevSettingText}
              updateValue={(field, text) => {
                setEnvironment((present) => changeValue(present, field, text));
                setChanged({ field });
              }}
              returnKeyType={next ? 'next' : 'done'}
              onSubmitEditing={() => (next ? fields[next]?.focus() : submit())}
            />
          );
        })}
        <AppButton
          title="Save"
          loading={inProcess}
          strokeColor={color}
          textColor={color}
          onClicked={submit}
          style={styles.save}
        />
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({
  form: { padding: 16 },
  noIcon: { width: 0 },
  save: { marginTop: 24 },
});
