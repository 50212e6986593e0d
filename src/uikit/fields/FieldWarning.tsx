/*
 * Lays out a form field as an icon, the caller's input and, while there is a warning, an alert
 * button, with the bubble's edge below them. The warning state belongs to the caller, which passes
 * in the result of `useFieldWarning`; this component only draws it and calls `repeat` when the
 * alert button is pressed.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { Icon } from '#/uikit/text/Icon';

import type { useFieldWarning } from './useFieldWarning';
import { ROW_EDGE, WarningBubble } from './WarningBubble';

interface FieldWithWarningProps {
  icon: string | undefined;
  color: string | undefined;
  hasLine?: boolean;
  warning: ReturnType<typeof useFieldWarning>;
  warningColor: string | undefined;
  children: ReactNode;
}

/** The row of a sign-in field. An icon says that the input is wrong, and a bubble shows the reason for a while. */
export function FieldWithWarning(props: FieldWithWarningProps) {
  const { icon, color, hasLine = true, warning, warningColor, children } = props;
  // `key` decides whether the alert button is there, `isBubbleShown` only whether the bubble has a
  // text. The button therefore stays after the bubble has gone.
  const { key, isBubbleShown, repeat } = warning;
  const text = key && R.I18n.t(key);
  return (
    <View style={hasLine && [styles.line, { borderBottomColor: R.Colors.loginLine ?? R.Colors.loginForm }]}>
      <View style={styles.row}>
        <Icon name={icon} size={20} color={color} />
        {children}
        {text && (
          <PressArea testID={R.IDs.warningButton} label={text} hitSlop={12} onPress={repeat}>
            <Icon name={R.IconName.ic_alert} size={20} color={warningColor} />
          </PressArea>
        )}
      </View>
      <WarningBubble
        testID={R.IDs.warningPopup}
        color={warningColor}
        textColor={R.Colors.bottomAlertText}
        text={isBubbleShown ? text : undefined}
      />
    </View>
  );
}

/**
 * The row's top padding equals the bubble's empty edge, so the content stays vertically centred:
 * 60 for the row and 16 for the edge make 76.
 */
const styles = StyleSheet.create({
  line: { borderBottomWidth: StyleSheet.hairlineWidth },
  row: { alignItems: 'center', flexDirection: 'row', minHeight: 76 - ROW_EDGE, paddingTop: ROW_EDGE },
});
