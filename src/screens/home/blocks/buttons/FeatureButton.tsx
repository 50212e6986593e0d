/*
 * Draws one filled button with space around it, or nothing if the member has no account or the
 * block is switched off. `useQrButton` supplies the text, colours and action for scanning a code,
 * and `qrButtonBlock` joins both for the layout tree.
 */
import { View } from 'react-native';

import { R } from '#/resource/registry';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';

import { useHomeActions } from '../../homeActionsContext';
import { block } from '../block';
import { useFirstAccount } from '../useFirstAccount';

/**
 * `titleColor` also colours the icon. Without `buttonColor` the registry's general button colour
 * is used.
 */
interface FeatureButtonProps {
  title: string;
  iconName?: string;
  buttonColor?: string;
  titleColor?: string;
  fontSize?: number;
  fontFamily?: string;
  action?: () => void;
  shadow?: boolean;
  /** Despite its name, the button is shown if this is true. The name comes from the editions' layout trees. */
  invisible?: boolean;
  type?: 'default' | 'margin_horizontal';
}

/** One wide button for members who have an account. */
export function FeatureButton(props: FeatureButtonProps) {
  const { title, iconName, buttonColor, titleColor, fontSize, fontFamily, action, shadow = true } = props;
  const { invisible: isShown = true, type } = props;
  // This hook has to run before the early return below, so that the order of hooks is the same in
  // every render.
  const hasAccount = useFirstAccount((account) => account !== undefined);
  if (!hasAccount || !isShown) return null;
  const { ButtonHeight, PADDING_MEDIUM } = R.Dimens;
  // The height includes the padding above and below, which leaves exactly `ButtonHeight` for the
  // button. `margin_horizontal` adds a margin to the padding, so the button is then inset by twice
  // `PADDING_MEDIUM` on each side.
  const place = {
    height: ButtonHeight + 2 * PADDING_MEDIUM,
    marginHorizontal: type === 'margin_horizontal' ? PADDING_MEDIUM : 0,
    padding: PADDING_MEDIUM,
  };
  return (
    <View style={place}>
      <ColoredButton
        testID={R.IDs.scanQRCodeButton}
        title={title}
        titleColor={titleColor}
        fontSize={fontSize}
        boldStyle={{ fontFamily }}
        icon={iconName}
        iconSize={20}
        iconColor={titleColor}
        backgroundColor={buttonColor ?? R.Colors.button}
        hasShadow={shadow}
        onClicked={action}
        style={{ height: ButtonHeight }}
      />
    </View>
  );
}

/**
 * `invisible` is true on the taller screens, which shows the button there.
 */
function useQrButton() {
  const { Colors, Dimens, Fonts } = R;
  return {
    title: R.I18n.t('point_qr_scan_button'),
    iconName: R.IconName.ic_scan_qr_code,
    buttonColor: Colors.homeViewButtonBackground,
    titleColor: Colors.homeViewButtonText,
    fontSize: Dimens.HomeButtonFontSize,
    fontFamily: Fonts.homeTitleBottomButton,
    action: useHomeActions().scanCode,
    // Short screens have no space for it.
    invisible: !Dimens.isRatioEqualOrSmallerThanNormal,
  };
}

export const qrButtonBlock = block(FeatureButton, useQrButton);
