import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import type { PlatformStore } from '#/core/api/types/store';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { StoreButtonFeature } from '#/resource/enums';
import { R } from '#/resource/registry';
import { firstAccount } from '#/store/selectors/membership';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';

import { accountIdOfStore } from '../storeAccount';
import { availableFeatures, type FeatureFacts, storeFeatures } from './storeFeatures';
import { type StoreNavigation, useStoreActions } from './useStoreActions';

interface StoreButtonsViewProps extends StoreNavigation {
  storeData: PlatformStore;
  /** The buttons in their order. With a list of lists, each inner list is a row. */
  storeContactButtons: readonly StoreButtonFeature[] | readonly (readonly StoreButtonFeature[])[];
  /** Large buttons. */
  last?: boolean;
  /** Shows titles even if there are more than three buttons. */
  showText?: boolean;
  /** The buttons fill the whole row. Otherwise the row keeps room for those that the store does not offer. */
  fullWidth?: boolean;
  /** Size of a title that stands beside the icon. */
  textFontSize?: number;
  containerStyle?: StyleProp<ViewStyle>;
  /** Padding at both sides of a single row, for one button and for several. */
  paddingButtonStyle?: { single: number; multiple: number };
}

const isRow = (entry: unknown): entry is readonly StoreButtonFeature[] => Array.isArray(entry);

/** The buttons of a store, such as "call", "book a table" and "order". */
export function StoreButtonsView(props: StoreButtonsViewProps) {
  const { storeData, storeContactButtons: configured, last = false, fullWidth = false } = props;
  const { containerStyle, paddingButtonStyle } = props;
  const accountId = useAppSelector(({ user }) => accountIdOfStore(user.accounts, storeData));
  const hasAccount = useAppSelector((state) => firstAccount(state) !== undefined);
  const bookingURL = useAppSelector(({ user }) => user.bookingURL);
  const facts = { store: storeData, hasAccount, accountId, bookingURL };
  const actions = useStoreActions(facts, props);
  if (configured.length === 0) return null;

  const isStacked = R.Layout.storeDetailButtonStackVertical && fullWidth;
  const hasRows = isRow(configured[0]);
  const rows = hasRows ? configured.filter(isRow) : [configured as readonly StoreButtonFeature[]];
  return rows.map((kinds, row) => {
    const shown = availableFeatures(kinds, facts);
    const places = fullWidth ? shown.length : Math.max(shown.length, configured.length);
    const inset = !hasRows && paddingButtonStyle && paddingButtonStyle[places === 1 ? 'single' : 'multiple'];
    return (
      <View
        key={row}
        style={[
          styles.row,
          isStacked && styles.stack,
          { marginStart: last ? 0 : 8 },
          containerStyle,
          row > 0 && styles.nextRow,
          inset !== undefined && inset !== false && { paddingHorizontal: inset },
        ]}
      >
        {shown.map((kind, index) => (
          <FeatureButton key={index} {...props} kind={kind} facts={facts} onClicked={actions[kind]} />
        ))}
        {Array.from({ length: places - shown.length }, (_, index) => (
          <View key={`free ${index}`} style={styles.free} />
        ))}
      </View>
    );
  });
}

interface FeatureButtonProps extends StoreButtonsViewProps {
  kind: StoreButtonFeature;
  facts: FeatureFacts;
  onClicked: () => void;
}

function FeatureButton(props: FeatureButtonProps) {
  const { kind, facts, onClicked, storeContactButtons, last, showText, textFontSize } = props;
  const { Colors, Dimens, Fonts, Layout } = R;
  const { title, shortTitle = title, icon, color } = storeFeatures[kind].face(facts);
  const type = storeContactButtons.length >= 3 && !Layout.storeDetailButtonStackVertical ? 'vertical' : 'horizontal';
  const hasIcon = Layout.useIconForStoreContactButton;
  const glyph = hasIcon ? icon : undefined;
  const label = title === shortTitle ? title : `${shortTitle} ${title}`;
  // Without an icon, only the title says what the button does.
  const hasTitle = storeContactButtons.length <= 3 || showText || !glyph;
  return (
    <ColoredButton
      testID={R.getString(R.IDs.storeDetailFeature, kind)}
      type={type}
      // In a list, each store has the same buttons.
      label={[label, facts.store.namePublic].filter(Boolean).join(' ')}
      title={hasTitle ? (type === 'vertical' ? shortTitle : title) : undefined}
      titleColor={Colors.buttonText}
      boldStyle={{ fontFamily: Fonts.fontButtonStoreView }}
      fontSize={textFontSize ?? (last ? 14 : Dimens.isSmallWidth ? 8 : 10)}
      verticalFontSize={hasIcon ? 8 : last ? 14 : 12}
      numberOfLines={glyph ? 1 : 2}
      icon={glyph}
      iconSize={last ? 20 : type === 'vertical' ? 14 : 12}
      iconColor={Colors.buttonText}
      backgroundColor={color}
      borderRadiusSize={Dimens.storeContactButtonRadius}
      paddingHorizontal={4}
      hitSlop={last ? undefined : 6}
      onClicked={onClicked}
      style={!last && styles.small}
    />
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8, marginTop: 8 },
  nextRow: { marginTop: 8 },
  stack: { flexDirection: 'column-reverse' },
  // As wide as a button.
  free: { flexShrink: 1, width: '100%' },
  small: { height: 32 },
});
