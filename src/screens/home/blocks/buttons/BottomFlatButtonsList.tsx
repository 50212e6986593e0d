/*
 * Draws rows of a leading picture or icon, a text and a trailing icon, separated by thin lines.
 * The component knows only its props. `useListButtons` derives these from the edition's bottom
 * buttons, the login state and the home actions, and `block` joins the two for the layout tree.
 */
import { Fragment } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Picture } from '#/platform/picture';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { useHomeActions } from '../../homeActionsContext';
import { block } from '../block';
import { useIsSignedIn } from '../memberIdentity';
import { pictureNamed } from './pictureNamed';

/**
 * `icColor` applies only to an icon, and wins over the list's `leftIconColor`. A picture keeps its
 * own colours.
 */
interface ListItem {
  /** Name of a picture. If there is none, the name of an icon. */
  icon?: string;
  icColor?: string;
  text: string;
  testID?: string;
  action?: () => void;
}

/**
 * Only `items` is needed. Without `seperateLineColor` the lines have no colour but still take up
 * their height of 1.
 */
interface ButtonsListProps {
  items: readonly ListItem[];
  seperateLineColor?: string;
  leftIconColor?: string;
  leftIconSize?: number;
  textColor?: string;
  font?: string;
  fontSize?: number;
  rightIcon?: string;
  rightIconColor?: string;
  style?: StyleProp<ViewStyle>;
}

/** A list of buttons with lines between them. */
export function BottomFlatButtonsList(props: ButtonsListProps) {
  const { items, seperateLineColor: backgroundColor, leftIconColor, leftIconSize: size = 20, style } = props;
  const { textColor: color, font: fontFamily, fontSize = 16, rightIcon, rightIconColor } = props;
  // One element serves for every line. There is one above the list and one below each item, so 3
  // items give 4 lines, and an empty list gets a second line through the check at the end.
  const line = <View style={[styles.line, { backgroundColor }]} />;
  return (
    <View style={style}>
      {line}
      {items.map(({ icon, icColor, text, testID, action }, index) => {
        // A picture with this name wins over an icon. If neither exists, nothing is drawn on the
        // left and the text moves there.
        const picture = pictureNamed(icon);
        return (
          <Fragment key={`${text}-${index}`}>
            <PressArea testID={testID} onPress={action} style={styles.item}>
              {picture ? (
                <Picture source={picture} resizeMode="contain" style={{ height: size, width: size }} />
              ) : (
                Icon.hasIcon(icon) && <Icon name={icon} size={size} color={icColor ?? leftIconColor} />
              )}
              <AppText style={[styles.title, { color, fontFamily, fontSize }]} text={text} />
              <Icon name={rightIcon} size={20} color={rightIconColor} />
            </PressArea>
            {line}
          </Fragment>
        );
      })}
      {items.length === 0 && line}
    </View>
  );
}

/**
 * The title takes all free width, which pushes the trailing icon to the right edge. With an icon
 * of 28, the padding makes a row at least 15 + 28 + 15 = 58 high, so `minHeight` matters only for
 * very small content.
 */
const styles = StyleSheet.create({
  line: { height: 1, width: '100%' },
  item: { alignItems: 'center', flexDirection: 'row', marginHorizontal: 16, minHeight: 44, paddingVertical: 15 },
  title: { flex: 1, marginHorizontal: 16 },
});

/**
 * Groups are flattened first, so the login check also reaches the buttons inside them. Visitors
 * lose those with `requireLogin`. A title marked `translated` is used as it stands, and any other
 * is looked up as a locale key.
 */
function useListButtons() {
  const { pressListButton } = useHomeActions();
  const isSignedIn = useIsSignedIn();
  const { Colors, Fonts, Enums, IconName } = R;
  return {
    items: Enums.BOTTOM_BUTTONS_HOME_VIEW.flat()
      .filter(({ requireLogin }) => isSignedIn || !requireLogin)
      .map((button) => ({
        icon: button.icon,
        icColor: button.icColor,
        text: button.translated ? button.title : R.I18n.t(button.title as LocaleKey),
        testID: R.getString(R.IDs.bottomButton, button.type),
        // Passes on the whole configuration, not the reduced item, because the action may need
        // more than the list shows.
        action: () => pressListButton(button),
      })),
    seperateLineColor: Colors.homeViewButtonSeperateLine,
    leftIconColor: Colors.homeViewButtonIcon,
    leftIconSize: 28,
    textColor: Colors.homeViewButtonsListText,
    font: Fonts.homeViewListBottomButtons,
    fontSize: 20,
    rightIcon: IconName.ic_next_to,
    rightIconColor: Colors.homeViewButtonArrowIcon,
    style: { backgroundColor: Colors.homeViewBottomButtons },
  };
}

export const listButtonsBlock = block(BottomFlatButtonsList, useListButtons);
