/*
 * Draws one attachment as a small square with a remove button on its corner. The picture reports
 * its result through `onLoad` or `onError`, and that moves `state` from the spinner to the bare
 * picture or to the file name. The card does not remove itself: it calls `onRemove`, and the owner
 * takes it out of its list.
 */
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

interface AttachmentCardProps {
  uri: string;
  fileName: string;
  onRemove: () => void;
}

/** A photo or video of the report. If it cannot be drawn, the card shows the name of the file. */
export function AttachmentCard({ uri, fileName, onRemove }: AttachmentCardProps) {
  // Nothing sets this back to 'loading'. A card for another `uri` therefore needs a new key, as
  // the report screen gives it.
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('loading');
  return (
    <View style={styles.card}>
      <Picture
        source={uri}
        placeholder={R.Images.ic_placeholder || undefined}
        label={fileName}
        onLoad={() => setState('shown')}
        onError={() => setState('failed')}
        style={styles.picture}
      />
      {state === 'loading' && <ActivityIndicator aria-hidden color={R.Colors.primary} style={styles.over} />}
      {state === 'failed' && (
        <View style={[styles.over, styles.named]}>
          <AppText numberOfLines={3} style={[styles.name, { color: R.Colors.black }]} text={fileName} />
        </View>
      )}
      <PressArea label={`Remove ${fileName}`} hitSlop={12} onPress={onRemove} style={styles.remove}>
        <Icon name={R.IconName.ic_close} size={10} color="white" />
      </PressArea>
    </View>
  );
}

/**
 * Shared by the picture and the layer over it, so that the two keep the same size.
 */
const SIDE = 64;

/**
 * The numbers depend on each other. `over` starts at top 12 because the card has a top padding of
 * 12, so it covers the picture exactly. The remove button spans 4 to 24 from the top, so it
 * overlaps the picture's corner by 12.
 */
const styles = StyleSheet.create({
  // Room for the touch area of the remove button.
  card: { paddingRight: 12, paddingTop: 12 },
  picture: { backgroundColor: '#E5E5E5', borderRadius: 4, height: SIDE, width: SIDE },
  over: {
    alignItems: 'center',
    height: SIDE,
    justifyContent: 'center',
    left: 0,
    padding: 4,
    position: 'absolute',
    top: 12,
    width: SIDE,
  },
  named: { backgroundColor: '#E5E5E5', borderRadius: 4 },
  name: { fontSize: 10 },
  remove: {
    alignItems: 'center',
    backgroundColor: '#D32F2F',
    borderRadius: 10,
    height: 20,
    justifyContent: 'center',
    position: 'absolute',
    right: 4,
    top: 4,
    width: 20,
  },
});
