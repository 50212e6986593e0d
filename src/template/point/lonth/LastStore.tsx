/*
 * Shows the name and address of one store, and below them a row of up to three captioned round
 * buttons. The map button reports to the parent, which owns the map, while the actions for phone
 * and booking come from the contacts hook. Each button is drawn only if there is something for it
 * to do.
 */
import { StyleSheet, View } from 'react-native';

import { locationOf } from '#/core/utils/place';
import type { MemberData } from '#/database/records/memberData';
import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';

import { CircleIconButton } from './CircleIconButton';
import { useStoreContacts } from './useStoreContacts';

interface LastStoreProps {
  card: MemberData;
  onOpenMap: () => void;
}

/** The store of the member's last check-in, with buttons to find, call and book it. */
export function LastStore({ card, onOpenMap }: LastStoreProps) {
  const { lastCheckedInStore: store, numberOfStores, retailerId } = card;
  // This hook must stay above the early return, because React needs the same hooks in every
  // render. It accepts a missing store and then returns no actions.
  const { call, book } = useStoreContacts(store, retailerId);
  if (!store) return null;
  const { Colors, Dimens, Fonts, I18n } = R;
  // Shared by the three buttons. At a size of 44 the circle gets no extra hit slop.
  const look = {
    size: 44,
    iconSize: 22,
    color: Colors.buttonBorder,
    borderColor: Colors.featureIcon,
    labelColor: Colors.storeNameText,
  };
  // The test `numberOfStores > 0` yields a boolean. A bare count of 0 would be rendered as text
  // outside a text element, which React Native does not allow.
  return (
    <View style={{ padding: Dimens.MARGIN_SMALL }}>
      <AppText
        numberOfLines={1}
        style={[styles.name, { color: Colors.storeNameText, fontFamily: Fonts.bold }]}
        text={store.namePublic}
      />
      <AppText numberOfLines={2} style={[styles.address, { marginTop: Dimens.PADDING_SMALL }]} text={store.address} />
      <View style={[styles.buttons, { marginTop: Dimens.PADDING_MEDIUM }]}>
        {numberOfStores > 0 && locationOf(store) && (
          <CircleIconButton {...look} icon="ic_location" label={I18n.t('location')} onPress={onOpenMap} />
        )}
        {call && <CircleIconButton {...look} icon="ic_call" label={I18n.t('phone')} onPress={call} />}
        {book && <CircleIconButton {...look} icon="ic_reserve" label={I18n.t('appointment')} onPress={book} />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  name: { fontSize: 16, textAlign: 'center' },
  address: { fontSize: 14, textAlign: 'center' },
  buttons: { flexDirection: 'row', justifyContent: 'space-evenly' },
});
