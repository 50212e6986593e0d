/*
 * Draws single buttons and groups of buttons in one row with computed widths. `ButtonsRow` drops
 * what visitors may not see, divides the width among the remaining entries and gives each button
 * to `RowButton`, which draws a picture or a filled button. Presses go through `press`, which maps
 * the configured action to one of the home actions.
 */
import { StyleSheet, View } from 'react-native';

import { Picture } from '#/platform/picture';
import type { HomeButtonConfig } from '#/resource/buttons';
import { R } from '#/resource/registry';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';
import { PressArea } from '#/uikit/buttons/PressArea';

import { type HomeActions, useHomeActions } from '../../homeActionsContext';
import { useIsSignedIn } from '../memberIdentity';
import { useFirstAccount } from '../useFirstAccount';
import { pictureNamed } from './pictureNamed';

/**
 * An inner array is a group that counts as one entry when the width is divided.
 */
type Entry = HomeButtonConfig | HomeButtonConfig[];

/**
 * The two point actions do nothing unless `opensPoints` is true. An unknown or absent action falls
 * back to opening `url`, and without a `url` the press has no effect.
 */
function press({ action, tabIndex, url }: HomeButtonConfig, actions: HomeActions, opensPoints: boolean): void {
  switch (action) {
    case 'shopping_online':
      return actions.switchTab(R.Enums.TAB_POSITION.ONLINE_SHOP);
    case 'point_exchange':
      return opensPoints ? actions.openPointExchange() : undefined;
    case 'point_history':
      return opensPoints ? actions.openPointHistory() : undefined;
    case 'earn_point':
      return actions.openCheckIn();
    case 'change_tab':
      return actions.switchTab(tabIndex);
    case 'takeout':
      return actions.openTakeout();
    case 'pin':
      return actions.showPin();
    default:
      if (url) actions.openLink(url);
  }
}

/**
 * `width` is the width of the button itself, already computed by the row.
 */
interface ButtonProps {
  button: HomeButtonConfig;
  width: number;
  /** Half of it is on each side of the button. */
  spacing: number;
  onPress: () => void;
}

/**
 * A button with a known picture shows only that, and its text serves as the label. Otherwise a
 * filled button shows `text` alone: a button with just a `title` gets it as label, and its icon
 * grows from 20 to 24.
 */
function RowButton({ button, width, spacing, onPress }: ButtonProps) {
  const { Colors, Dimens, Fonts } = R;
  const { action = '', color, textColor, text, title, icon, fontSize = Dimens.homeBottomButtonFontSize } = button;
  const label = text ?? (title && R.I18n.t(title));
  const size = { height: Dimens.ButtonHeight, width };
  const testID = R.getString(R.IDs.bottomButton, action);
  const picture = pictureNamed(button.image);
  if (picture) {
    // Here the spacing is padding inside the given size, while the filled button below has it as
    // margin outside.
    return (
      <PressArea
        testID={testID}
        label={label}
        onPress={onPress}
        style={[size, { backgroundColor: color, padding: spacing / 2 }]}
      >
        <Picture source={picture} resizeMode="contain" style={styles.picture} />
      </PressArea>
    );
  }
  return (
    <ColoredButton
      testID={testID}
      label={label}
      title={text}
      titleColor={textColor ?? Colors.white}
      boldStyle={{ fontFamily: Fonts.bold }}
      fontSize={fontSize}
      numberOfLines={2}
      icon={icon}
      iconSize={text ? 20 : 24}
      iconColor={textColor}
      backgroundColor={color ?? Colors.primary}
      hasShadow
      onClicked={onPress}
      style={[size, { margin: spacing / 2 }]}
    />
  );
}

/** Filled buttons in one row. By default, those of the edition. */
export function ButtonsRow({ buttons = R.Enums.HOME_BOTTOM_BUTTONS }: { buttons?: readonly Entry[] }) {
  // False for `opensPoints` below means a signed-in member without an account, for whom the point
  // buttons then stay without effect.
  const actions = useHomeActions();
  const isSignedIn = useIsSignedIn();
  const hasAccount = useFirstAccount((account) => account !== undefined);
  // Visitors are then asked to sign in.
  const opensPoints = hasAccount || !isSignedIn;
  const { ButtonHeight, MARGIN_MEDIUM: spacing, MAX_WIDTH, PADDING_MEDIUM } = R.Dimens;

  // Only single buttons are checked. A group stays in the row for visitors, whatever its buttons
  // require.
  const entries = buttons.filter((entry) => isSignedIn || Array.isArray(entry) || !entry.requireLogin);
  // With a `MAX_WIDTH` of 360 and a padding of 16, three entries get (360 - 32 - 16) / 3 = 104
  // each. With no entries the result is infinite, but then nothing uses it.
  const width = (MAX_WIDTH - 2 * PADDING_MEDIUM - 8 * (entries.length - 1)) / entries.length;
  // If some buttons are hidden from visitors, a group takes their space.
  const groupWidth = entries.length < buttons.length ? 2 * width + spacing : width;

  const draw = (button: HomeButtonConfig, index: number, itsWidth: number, itsSpacing: number) => (
    <RowButton
      key={`${button.action}-${index}`}
      button={button}
      width={itsWidth}
      spacing={itsSpacing}
      onPress={() => press(button, actions, opensPoints)}
    />
  );
  return (
    <View style={[styles.row, { height: ButtonHeight + 2 * PADDING_MEDIUM, width: MAX_WIDTH }]}>
      {entries.map((entry, index) => {
        // A button's own `padding` replaces the spacing, even if it is 0.
        if (!Array.isArray(entry)) return draw(entry, index, width, entry.padding ?? spacing);
        // In a group of 160 with a spacing of 8, two buttons get (160 - 8) / 2 = 76 each. They are
        // drawn with a spacing of 0, as the group's `space-between` puts the remaining 8 between
        // them.
        const share = (groupWidth - spacing * (entry.length - 1)) / entry.length;
        return (
          <View
            key={`group-${index}`}
            style={[styles.group, { height: ButtonHeight, margin: spacing / 2, width: groupWidth }]}
          >
            {entry.map((button, place) => draw(button, place, share, 0))}
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', justifyContent: 'center' },
  group: { flexDirection: 'row', flexShrink: 1, justifyContent: 'space-between' },
  picture: { flex: 1 },
});
