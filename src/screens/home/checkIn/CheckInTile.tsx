import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import type { CmsContentItem } from '#/core/api/types/cms';
import { Communication } from '#/core/communication';
import { useIsMounted } from '#/core/hooks/useIsMounted';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

/** Milliseconds before the article opens, so that the member sees what the check-in has earned. */
const BEFORE_ARTICLE = 1000;

interface CheckInTileProps {
  item: CmsContentItem;
  /** The width and height of the picture. */
  side: number;
  /** Resolves after the check-in, even a failed one. False means that it was not tried because the phone is offline. */
  onPress: (item: CmsContentItem) => Promise<boolean>;
}

/** An article. It opens after its check-in, even a failed one, unless the member has left the page. */
export function CheckInTile({ item, side, onPress }: CheckInTileProps) {
  const { title, media, externalURL } = item;
  const picture = media?.[0]?.mediaURL;
  const [isBusy, setBusy] = useState(false);
  const isMounted = useIsMounted();
  const opening = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(opening.current), []);

  const open = () => {
    setBusy(false);
    Communication.launchURL(externalURL);
  };
  const press = async () => {
    setBusy(true);
    const isTried = await onPress(item);
    if (!isMounted()) return;
    if (isTried) opening.current = setTimeout(open, BEFORE_ARTICLE);
    else open();
  };
  return (
    <PressArea label={title} disabled={isBusy} aria-busy={isBusy} onPress={() => void press()} style={{ width: side }}>
      <View style={[styles.square, { height: side }]}>
        {picture ? (
          <Picture source={picture} style={StyleSheet.absoluteFill} />
        ) : (
          <Icon name={R.IconName.ic_image} size={32} color={R.Colors.emptyIcon} />
        )}
        {isBusy && (
          <View style={[StyleSheet.absoluteFill, styles.centre, styles.busy]}>
            <ActivityIndicator aria-hidden color="white" />
          </View>
        )}
      </View>
      <AppText
        numberOfLines={2}
        style={{ color: R.Colors.cmsTitleText, marginTop: R.Dimens.MARGIN_SMALL }}
        text={title}
      />
    </PressArea>
  );
}

const styles = StyleSheet.create({
  centre: { alignItems: 'center', justifyContent: 'center' },
  square: {
    alignItems: 'center',
    backgroundColor: '#F1F2F3',
    borderRadius: 6,
    justifyContent: 'center',
    overflow: 'hidden',
  },
  busy: { backgroundColor: '#00000080' },
});
