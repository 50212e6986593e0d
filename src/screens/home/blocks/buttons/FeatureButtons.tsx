/*
 * Draws the edition's buttons in a choice of looks and layouts. `typeButton` picks a component
 * from `kinds` and `layout` picks one from `arrangements`. `FeatureButtons` turns each entry into
 * a slot, which is a button, a group or null, and hands the slots to the arrangement, which places
 * them. The kinds share the properties made by `common`, except those that draw only a picture or
 * put text over one.
 */
import type { ComponentProps, ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { Picture } from '#/platform/picture';
import type { HomeButtonConfig } from '#/resource/buttons';
import { R } from '#/resource/registry';
import { CMSLink } from '#/uikit/buttons/CMSLink';
import { ColoredButton, type ColoredButtonProps } from '#/uikit/buttons/ColoredButton';

import { useHomeActions } from '../../homeActionsContext';
import { block } from '../block';
import { useIsSignedIn } from '../memberIdentity';
import { BackgroundImageButton } from './BackgroundImageButton';
import { arrangements, ButtonGroup } from './buttonLayouts';
import { pictureNamed } from './pictureNamed';

export interface FeatureButtonsProps {
  /** The buttons of an inner list share the space of one button. */
  buttons: readonly (HomeButtonConfig | HomeButtonConfig[])[];
  /**
   * Receives the button with `type` always set. It is an empty string if the configuration has
   * none.
   */
  getAction: (button: HomeButtonConfig & { type: string }) => void;
  layout?: keyof typeof arrangements;
  typeButton?: keyof typeof kinds;
  spaceBetween?: number;
  containerStyle?: StyleProp<ViewStyle>;
  /** Shows each button's `text` instead of its translated `title`. */
  useOriginTitle?: boolean;
  /** Override the properties of every button. */
  buttonProps?: Partial<ColoredButtonProps>;
  imageProps?: Partial<ComponentProps<typeof Picture>>;
}

/**
 * What `FeatureButtons` passes to every kind. Each kind uses only the part it needs: for example,
 * only `Plain` reads `marginLeft`.
 */
interface KindProps extends Pick<FeatureButtonsProps, 'buttonProps' | 'imageProps'> {
  button: HomeButtonConfig;
  title: string;
  onPress: () => void;
  /** Space between the first and the second of two buttons. */
  marginLeft: number;
}

/** Properties that most kinds share. */
function common({ button, title, onPress }: KindProps): ColoredButtonProps {
  // A button's own colours win over the edition's. The icon first tries `icColor`, then the text
  // colour, then the edition's icon colour. `??` skips only null and undefined.
  const { Colors, Dimens, Fonts } = R;
  const { color, textColor, icColor, type = '' } = button;
  return {
    testID: R.getString(R.IDs.bottomButton, type),
    title,
    titleColor: textColor ?? Colors.pointViewButtonText,
    iconColor: icColor ?? textColor ?? Colors.pointViewButtonIcon,
    backgroundColor: color ?? Colors.pointViewButtonBackground ?? Colors.button,
    boldStyle: { fontFamily: Fonts.titleBottomButton },
    fontSize: Dimens.homeBottomButtonsFontSize ?? Dimens.PointButtonFontSize,
    verticalFontSize: Dimens.homeBottomButtonsFontSize ?? Dimens.PointButtonFontSize,
    numberOfLines: 0,
    onClicked: onPress,
  };
}

/**
 * `buttonProps` is spread last and replaces whole properties. A `style` in it therefore removes
 * the height and `marginLeft` set here, so it has to bring its own.
 */
function Plain(props: KindProps) {
  const { button, marginLeft, buttonProps } = props;
  return (
    <ColoredButton
      {...common(props)}
      hasShadow
      icon={button.icon}
      iconSize={R.Dimens.PointButtonIconSize}
      style={{ height: R.Dimens.ButtonHeight, marginLeft }}
      {...buttonProps}
    />
  );
}

/**
 * Leaves out the icon even if the button has one.
 */
const OnlyText = (props: KindProps) => (
  <ColoredButton {...common(props)} style={{ height: R.Dimens.ButtonHeight }} {...props.buttonProps} />
);

/**
 * A picture known by name wins over `imageUrl`, and without either the button is not drawn. The
 * title is only the label. `imageProps` cannot change the source, and its style gives way to the
 * button's `imageSize`.
 */
function OnlyImage({ button, title, onPress, buttonProps, imageProps }: KindProps) {
  const { image, imageSize, imageUrl, type = '' } = button;
  const source = pictureNamed(image) || imageUrl;
  if (!source) return null;
  return (
    <ColoredButton
      testID={R.getString(R.IDs.bottomButton, type)}
      label={title}
      onClicked={onPress}
      style={{ height: imageSize?.height ?? R.Dimens.ButtonHeight }}
      {...buttonProps}
    >
      <Picture
        resizeMode="contain"
        {...imageProps}
        source={source}
        style={[styles.picture, imageProps?.style, imageSize]}
      />
    </ColoredButton>
  );
}

/**
 * Takes neither `buttonProps` nor the shared colours, so its look comes from
 * `BackgroundImageButton` alone.
 */
const OverPicture = ({ button, title, onPress }: KindProps) => (
  <BackgroundImageButton
    title={title}
    icon={button.icon}
    onPress={onPress}
    containerStyle={[styles.overPicture, { height: R.Dimens.ButtonHeight }]}
  />
);

/**
 * The button's own `style` is merged over the height, but a `style` in `buttonProps` replaces
 * both.
 */
function IconOverText(props: KindProps) {
  const { icon, iconSize = 20, image, style } = props.button;
  return (
    <ColoredButton
      {...common(props)}
      type="vertical"
      icon={icon}
      iconImage={pictureNamed(image)}
      iconSize={iconSize}
      style={[{ height: R.Dimens.ButtonHeight }, style]}
      {...props.buttonProps}
    />
  );
}

/**
 * The keys are the words that a layout tree may use as `typeButton`.
 */
const kinds = {
  default: Plain,
  only_text: OnlyText,
  only_image: OnlyImage,
  background: OverPicture,
  icon_text_vertical: IconOverText,
};

/** The edition's buttons, in the kind and arrangement that the tree chooses. */
export function FeatureButtons(props: FeatureButtonsProps) {
  const { buttons, getAction, layout = 'default', typeButton = 'default', containerStyle, useOriginTitle } = props;
  const { spaceBetween = R.Dimens.MARGIN_MEDIUM, buttonProps, imageProps } = props;
  const isSignedIn = useIsSignedIn();
  const Arrangement = arrangements[layout];
  const Kind = kinds[typeButton];
  // The tree is data, so a word outside the types can arrive here. The block then draws nothing
  // instead of failing.
  if (!Arrangement || !Kind) return null;

  // Every second button gets the left margin: of positions 0, 1 and 2, only 1 has it. In
  // `space_between` none has. The buttons of a group all use the position of their group.
  const draw = (button: HomeButtonConfig, position: number): ReactNode => {
    const { type = '', title, text = '', cmsExternalKey } = button;
    // Buttons over a picture show the translated title even when `useOriginTitle` is set.
    const isOwnText = useOriginTitle && typeButton !== 'background';
    const control = (
      <Kind
        button={button}
        title={isOwnText ? text : title ? R.I18n.t(title) : ''}
        onPress={() => getAction({ ...button, type })}
        marginLeft={position % 2 === 1 && layout !== 'space_between' ? spaceBetween : 0}
        buttonProps={buttonProps}
        imageProps={imageProps}
      />
    );
    // Only a `browser` button with a key is wrapped in a link. The link is told not to be
    // pressable, since the control inside already handles the press.
    if (type !== 'browser' || !cmsExternalKey) return control;
    return (
      <CMSLink sectionKey={cmsExternalKey} pressable={false}>
        {control}
      </CMSLink>
    );
  };
  // A hidden button leaves null in its slot instead of being removed, so later buttons keep their
  // position and margin. For a visitor, three buttons with the second hidden become button, null,
  // button. The buttons inside a group are not checked for `requireLogin`.
  const slots = buttons.map((entry, position) => {
    if (Array.isArray(entry)) {
      return <ButtonGroup slots={entry.map((button) => draw(button, position))} containerStyle={containerStyle} />;
    }
    return entry.requireLogin && !isSignedIn ? null : draw(entry, position);
  });
  return <Arrangement slots={slots} spaceBetween={spaceBetween} containerStyle={containerStyle} />;
}

const styles = StyleSheet.create({
  overPicture: { borderRadius: 2, flex: 1, overflow: 'hidden' },
  picture: { height: '100%', width: '100%' },
});

/**
 * The list keeps its groups, because `FeatureButtons` draws them itself.
 */
function useFeatureButtons() {
  return { buttons: R.Enums.HOME_BOTTOM_BUTTONS, getAction: useHomeActions().pressButton };
}

export const featureButtonsBlock = block(FeatureButtons, useFeatureButtons);
