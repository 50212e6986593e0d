/*
 * Draws the bar at the foot of a policy page: either a notice or a pair of buttons, disagree first
 * and agree second. The policy type picks the colours through looks, which returns one set of
 * button props per choice, and AgreementBar spreads these sets onto the buttons. The bar keeps no
 * state, so the caller decides when agreeing is possible and what both choices do.
 */
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { AppButton } from '#/uikit/buttons/AppButton';
import { AppText } from '#/uikit/text/AppText';

import type { PolicyParameters } from '../routes';

/**
 * The padding of 16 above and below is part of both minimum heights, so 76 leaves 44 for the
 * buttons and 52 leaves 20 for the notice.
 */
const HEIGHT = 76;
const NOTICE_HEIGHT = 52;

type Look = Pick<
  React.ComponentProps<typeof AppButton>,
  'strokeColor' | 'fillColor' | 'textColor' | 'disableStrokeColor' | 'disableFillColor' | 'disableTextColor'
>;

/** How the names of a type's colours begin. */
const COLORS = { contract: 'contract', user_delete: 'delete' } as const;

/** For destructive choices, the highlighted button is "disagree". */
function looks(type: PolicyParameters['type']): { agree: Look; disagree: Look } {
  const { Colors } = R;
  // Without a type, mode is undefined and the policy colours apply. With 'user_delete' it is
  // 'delete', so the lookups below read keys such as deleteButtonSkip.
  const mode = type && COLORS[type];
  if (!mode) {
    return {
      agree: {
        strokeColor: Colors.policyButtonAccept,
        fillColor: Colors.policyButtonAccept,
        textColor: Colors.policyButtonAcceptText,
        disableStrokeColor: Colors.policyButtonAcceptDisable,
        disableFillColor: Colors.policyButtonAcceptDisable,
        disableTextColor: Colors.policyButtonAcceptTextDisable,
      },
      disagree: { strokeColor: Colors.policyButtonSkip, textColor: Colors.policyButtonSkipText },
    };
  }
  const skip = Colors[`${mode}ButtonSkip`];
  // Only disagree gets a fill here and agree is a mere outline, the reverse of the policy look
  // above.
  return {
    agree: {
      strokeColor: Colors[`${mode}ButtonAccept`],
      textColor: Colors[`${mode}ButtonAcceptText`],
      disableStrokeColor: Colors[`${mode}ButtonAcceptDisable`],
      disableTextColor: Colors[`${mode}ButtonAcceptTextDisable`],
    },
    disagree: { strokeColor: skip, fillColor: skip, textColor: Colors[`${mode}ButtonSkipText`] },
  };
}

interface AgreementBarProps extends Pick<PolicyParameters, 'type' | 'agreeTitle' | 'disagreeTitle'> {
  /** Shows a notice instead of the buttons. */
  isRestricted: boolean;
  /**
   * While this is false, the agree button is disabled, but disagree can still be pressed.
   */
  canAgree: boolean;
  onAgree?: () => void;
  onDisagree: () => void;
}

/** The two buttons below a policy. */
export function AgreementBar(props: AgreementBarProps) {
  const { isRestricted, canAgree, onAgree, onDisagree } = props;
  // The defaults replace only undefined, so an empty title from the caller would be kept.
  const { agreeTitle = R.I18n.t('policy_agree'), disagreeTitle = R.I18n.t('policy_disagree') } = props;
  const { agree, disagree } = looks(props.type);
  const shape = [styles.button, { borderRadius: R.Dimens.policyContractButtonRadius }];
  const bold = { fontFamily: R.Fonts.bold };
  return (
    <View style={[styles.bar, { minHeight: isRestricted ? NOTICE_HEIGHT : HEIGHT }]}>
      <View style={[styles.line, { backgroundColor: R.Colors.sectionDivider }]} />
      {isRestricted ? (
        <AppText
          style={[styles.notice, bold, { color: R.Colors.policyBottomText }]}
          text={R.I18n.t('policy_bottom_text')}
        />
      ) : (
        <>
          <AppButton
            {...disagree}
            testID={R.IDs.disagreeButton}
            title={disagreeTitle}
            textStyle={bold}
            style={shape}
            onClicked={onDisagree}
          />
          <AppButton
            {...agree}
            isFinal={props.type !== undefined}
            testID={R.IDs.agreeButton}
            title={agreeTitle}
            disabled={!canAgree}
            textStyle={bold}
            style={shape}
            onClicked={onAgree}
          />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { alignItems: 'center', backgroundColor: 'white', flexDirection: 'row', gap: 16, padding: 16 },
  line: { height: StyleSheet.hairlineWidth, left: 16, position: 'absolute', right: 16, top: 0 },
  notice: { flex: 1, fontSize: 12, textAlign: 'center' },
  button: { flex: 1 },
});
