import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';

import { AppText, type AppTextProps } from './AppText';

/** The value of a placeholder: a text, or a function that returns a view. */
export type TextFilling = string | number | (() => ReactNode);

export interface I18nTextProps extends Omit<AppTextProps, 'text' | 'style'> {
  text: LocaleKey;
  opts?: Readonly<Record<string, TextFilling | undefined>>;
  textStyle?: StyleProp<TextStyle>;
  /** Style of the row that holds the pieces. */
  containerStyle?: StyleProp<ViewStyle>;
}

/** Splits a text at its placeholders. Text values are joined to the text before them, views are separate pieces. */
function cutText(template: string, opts: I18nTextProps['opts'] = {}): (string | (() => ReactNode))[] {
  const pieces: (string | (() => ReactNode))[] = [];
  let cursor = 0;
  for (const match of template.matchAll(R.I18n.placeholder)) {
    const lead = template.slice(cursor, match.index);
    const filling = opts[match[1] ?? ''];
    cursor = match.index + match[0].length;
    if (typeof filling === 'string' || typeof filling === 'number') pieces.push(lead + filling);
    else {
      if (lead) pieces.push(lead);
      if (typeof filling === 'function') pieces.push(filling);
    }
  }
  return [...pieces, template.slice(cursor)];
}

/** A text of the edition whose placeholders can be links or any other views. */
export function I18nText({ text, opts, textStyle, containerStyle, ...others }: I18nTextProps) {
  const template = R.I18n.lookup(text);
  if (template === undefined) {
    console.warn('I18nText Error, maybe your text is not define');
    return null;
  }
  const pieces = cutText(template, opts);
  if (pieces.length === 1) return <AppText {...others} style={textStyle} text={template} />;
  return (
    <View style={[styles.row, containerStyle]}>
      {pieces.map((piece, index) =>
        typeof piece === 'string' ? (
          <AppText key={index} {...others} style={textStyle} text={piece} />
        ) : (
          <View key={index}>{piece()}</View>
        ),
      )}
    </View>
  );
}

const styles = StyleSheet.create({ row: { alignItems: 'baseline', flexDirection: 'row', flexWrap: 'wrap' } });
