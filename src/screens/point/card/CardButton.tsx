import { R } from '#/resource/registry';
import { ColoredButton, type ColoredButtonProps } from '#/uikit/buttons/ColoredButton';

/** Laid over a button of the card, as editions describe it. */
export type ExtraProps = object;

export interface CardButtonProps extends ColoredButtonProps {
  /** Stands the glyph above the title. */
  vertical?: boolean;
  /** Of the button as the card draws it. */
  color?: string;
  extra?: ExtraProps;
}

/** The look of the card's buttons. */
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
