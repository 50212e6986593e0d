/*
 * Shows the floating-label input, the email input and the plain input, each empty, filled or in a
 * special state. `Field` gives every floating input a text state of its own, so the examples can
 * be typed into independently. The email states share one set of colours and differ in their
 * starting text and check result.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { R } from '#/resource/registry';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';

import { AppInput } from './AppInput';
import { EmailTextInput } from './EmailTextInput';
import { FloatingTextInput, type FloatingTextInputProps } from './FloatingTextInput';

/**
 * `value` is only the starting text: it is renamed to `start` and read on the first render, after
 * which the state takes over. The remaining props are spread last, so a caller can replace the
 * colours, and also `onChangeText`, in which case typing no longer reaches the state.
 */
function Field({ value: start = '', ...props }: FloatingTextInputProps) {
  const [value, setValue] = useState(start);
  return (
    <View style={{ flexDirection: 'row', width: 280 }}>
      <FloatingTextInput
        labelColor="#1A1A1A"
        placeholderColorDimRatio={0.7}
        textColor="#1A1A1A"
        value={value}
        onChangeText={setValue}
        {...props}
      />
    </View>
  );
}

function Section() {
  // Belongs to the controlled comment input. The second plain input uses `defaultValue` and keeps
  // its text itself.
  const [comment, setComment] = useState('');
  // Built while rendering, so the colours are read from `R` at that moment and not when the module
  // loads.
  const email = {
    loginFormColor: R.Colors.loginForm,
    loginWarningColor: R.Colors.loginWarning,
    placeHolderColor: '#595959',
  };
  return (
    <>
      <State name="empty">
        <Field label="お名前" testID="floating-empty" />
      </State>
      <State name="filled">
        <Field label="お名前" value="山田 太郎" />
      </State>
      <State name="with a placeholder">
        <Field label="郵便番号" placeholder="150-0043" />
      </State>
      <State name="beside a button">
        <Field label="郵便番号" placeholder="ハイフンなしの半角数字で入力" zipCodeButtonWidth={80} />
      </State>
      <State name="to be chosen">
        <Field label="都道府県" placeholder="選択してください" usingTextLabel />
      </State>
      <State name="long text">
        <Field
          label="お届け先の建物名・部屋番号をご入力ください"
          value="スミビガーデンテラス渋谷道玄坂二丁目ビル一〇〇三号室"
        />
      </State>
      <State name="email" wide>
        <EmailTextInput {...email} />
      </State>
      <State name="email filled" wide>
        <EmailTextInput {...email} prefill="taro.yamada@mail.example.jp" />
      </State>
      <State name="email wrong" wide>
        <EmailTextInput {...email} prefill="taro@example" validator={{ msg: 'error_invalid_email', valid: false }} />
      </State>
      <State name="plain" wide>
        <AppInput value={comment} onChangeText={setComment} placeholder="コメント" />
        <AppInput defaultValue="入力済みのコメント" aria-label="コメント" />
      </State>
    </>
  );
}

export const textInputsSection: GallerySection = { name: 'TextInputs', Section };
