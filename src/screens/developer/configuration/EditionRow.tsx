/*
 * Draws one edition as a panel with logo, name, version and switch. Pressing the row only shrinks
 * the panel a little; the choice itself is made by the switch.
 */
import { Animated, Pressable, StyleSheet, Switch, View } from 'react-native';

import { useLazyRef } from '#/core/hooks/useLazyRef';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { moveTo } from '#/uikit/motion/motion';
import { AppText } from '#/uikit/text/AppText';

import type { EditionEntry } from './configuration';

interface EditionRowProps {
  edition: EditionEntry;
  isChosen: boolean;
  onChoose: (edition: EditionEntry) => void;
}

/**
 * The height of the whole row. The vertical padding of 4 on both sides leaves 92 for the panel.
 */
const HEIGHT = 100;
const PRESS = { duration: 200 };

export function EditionRow({ edition, isChosen, onChoose }: EditionRowProps) {
  // An edition without a version shows the word "Version" with nothing after it.
  const { name, resources, version = '' } = edition;
  const { DevSettingBackgroundItem, DevSettingText: color, DevSettingTint } = R.Colors;
  // Kept for the life of the row, so a render in the middle of the animation does not set the
  // scale back to 1.
  const scale = useLazyRef(() => new Animated.Value(1));
  // The logo is a square that leaves three medium margins of the row's height free. A margin of
  // 10, for instance, would give a side of 70.
  const side = HEIGHT - 3 * R.Dimens.MARGIN_MEDIUM;
  return (
    <Pressable
      accessible={false}
      focusable={false}
      role="none"
      onPressIn={() => moveTo(scale, 0.95, PRESS).start()}
      onPressOut={() => moveTo(scale, 1, PRESS).start()}
      style={styles.row}
    >
      <Animated.View style={[styles.panel, { backgroundColor: DevSettingBackgroundItem, transform: [{ scale }] }]}>
        <Picture
          source={resources.Images?.ic_logo || undefined}
          resizeMode="contain"
          style={{ height: side, width: side }}
        />
        <View style={styles.texts}>
          <AppText numberOfLines={1} style={[styles.name, { color }]} text={name.toUpperCase()} />
          <AppText numberOfLines={1} style={[styles.version, { color }]} text={`Version ${version}`} />
        </View>
        <Switch
          aria-label={name}
          value={isChosen}
          // One edition is always chosen, so a switch cannot be turned off.
          onValueChange={(isOn) => void (isOn && onChoose(edition))}
          trackColor={{ true: DevSettingTint }}
          thumbColor="white"
        />
      </Animated.View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { height: HEIGHT, paddingHorizontal: 12, paddingVertical: 4 },
  panel: { alignItems: 'center', borderRadius: 8, flex: 1, flexDirection: 'row', gap: 12, paddingHorizontal: 12 },
  texts: { flex: 1, gap: 4 },
  name: { fontSize: 18 },
  version: { fontSize: 16 },
});
