import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';
import { Page } from '#/uikit/page/Page';
import { AppText } from '#/uikit/text/AppText';

interface OrderStepProps {
  guide?: string;
  forwardTitle?: string;
  onForward: () => void;
  /** The button places the order. */
  isFinal?: boolean;
  disabled?: boolean;
  backTitle?: string;
  /** By default, returns to the step before. From the first step, it leaves the order. */
  onBack?: () => void;
  /** False for a step with a list that scrolls by itself. */
  scrolls?: boolean;
  children?: ReactNode;
}

/** A page of an order, with buttons to the step before and the next one. */
export function OrderStep(props: OrderStepProps) {
  const { guide, onForward, disabled = false, scrolls = true, children } = props;
  const { forwardTitle = R.I18n.t('next'), backTitle = R.I18n.t('back') } = props;
  const navigation = useNavigation();
  const { Colors, Fonts } = R;
  const button = { boldStyle: { fontFamily: Fonts.bold }, titleColor: 'white', style: styles.button };
  return (
    <Page scrolls={scrolls ? 'form' : undefined} backgroundColor={Colors.white}>
      <View style={[styles.step, { paddingHorizontal: R.Dimens.PADDING_LARGE }]}>
        {guide ? (
          <AppText style={[styles.guide, { color: Colors.primary, fontFamily: Fonts.bold }]} text={guide} />
        ) : null}
        <View style={styles.content}>{children}</View>
        <View style={styles.buttons}>
          <ColoredButton
            {...button}
            testID="btn_order_back"
            title={backTitle}
            backgroundColor={Colors.silver}
            onClicked={props.onBack ?? navigation.goBack}
          />
          <ColoredButton
            {...button}
            isFinal={props.isFinal}
            testID="btn_order_forward"
            title={forwardTitle}
            disabled={disabled}
            backgroundColor={disabled ? Colors.grey : Colors.primary}
            onClicked={onForward}
          />
        </View>
      </View>
    </Page>
  );
}

/** The label of a field or a panel. */
export function StepLabel({ text }: { text: string }) {
  return <AppText style={[styles.label, { color: R.Colors.light_black, fontFamily: R.Fonts.bold }]} text={text} />;
}

const styles = StyleSheet.create({
  step: { flex: 1, gap: 24, paddingVertical: 24 },
  guide: { fontSize: 14, textAlign: 'center' },
  content: { flexGrow: 1, flexShrink: 1, gap: 16 },
  buttons: { flexDirection: 'row', gap: 16 },
  button: { flex: 1 },
  label: { fontSize: 14 },
});
