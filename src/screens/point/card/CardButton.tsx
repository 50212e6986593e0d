import { R } from '#/resource/registry';
import { ColoredButton, type ColoredButtonProps } from '#/uikit/buttons/ColoredButton';

/** Props with which an edition overrides those of a button. */
export type ExtraProps = object;

export interface CardButtonProps extends ColoredButtonProps {
  /** Puts the icon above the title. */
  vertical?: boolean;
  /** Background of the button. */
  color?: string;
  extra?: ExtraProps;
}

/** A button in the look of the card. */
export function CardButton({ vertical = false, color, extra, ...props }: CardButtonProps) {
  const { Colors, Dimens, Fonts } = R;
  return (
    <ColoredButton
      type={vertical ? 'vertical' : 'horizontal'}
      backgroundColor={color ?? Colors.pointViewButtonBackground}
      titleColor={Colors.pointViewButtonText}
      boldStyle={{ fontFamily: Fonts.titleBottomButton }}
      iconColor={Colors.pointViewButtonIcon}
      iconSize={Dimens.PointButtonIconSize}
      fontSize={Dimens.PointButtonFontSize}
      style={{ height: Dimens.ButtonHeight }}
      {...props}
      {...extra}
    />
  );
}
