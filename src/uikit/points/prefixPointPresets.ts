/*
 * Maps preset names to partial styles for the parts of a point number. Each entry is a function,
 * so `R` is read when a style is asked for and not when the module loads. `prefixPointPreset` does
 * the lookup and passes on the tier colour.
 */
import type { TextStyle, ViewStyle } from 'react-native';

import { R } from '#/resource/registry';

interface Preset {
  container?: ViewStyle;
  row?: ViewStyle;
  title?: TextStyle;
  point?: TextStyle;
  unit?: TextStyle;
}

const centred: ViewStyle = { alignItems: 'center', justifyContent: 'center' };

function sizes() {
  const isShort = R.Dimens.isRatioEqualOrSmallerThanNormal;
  // With `isShort`, `size(40, 48)` gives a font size of 40, otherwise 48.
  const size = (short: number, usual: number) => ({ fontSize: isShort ? short : usual });
  return {
    height: isShort ? 40 : 48,
    point: size(40, 48),
    unit: size(24, 32),
    /** Units in kanji are wider. */
    kanji: { title: size(12, 16), point: size(40, 48), unit: size(20, 24) },
  };
}

function startAligned(): Preset {
  const { height, point, unit } = sizes();
  return { container: { flex: 1, height, ...centred }, point, unit };
}

/** Looks of a number. Layouts of the home choose one by its name. */
export const prefixPointPresets = {
  default: () => ({}),
  dynamic_tier: (tierColor) => {
    const color = tierColor ?? R.Colors.white;
    return { point: { color }, unit: { color } };
  },
  auto_height: () => ({ container: { height: 'auto' } }),
  align_vertical_start: startAligned,
  // The order of the spreads matters: `kanji` comes last, so its unit size of 20 or 24 replaces
  // the 24 or 32 of `startAligned`, while the container stays.
  align_vertical_start_with_kanji_unit: () => ({ ...startAligned(), ...sizes().kanji }),
  auto_height_kanji_unit: () => {
    const { height, kanji } = sizes();
    const container: ViewStyle = { alignItems: 'center', height, justifyContent: 'flex-start', width: '100%' };
    return { container, ...kanji };
  },
  full: () => {
    const { point, unit } = sizes();
    return { container: { flex: 1 }, point, unit };
  },
  bottom: () => ({
    container: { alignItems: 'flex-end', height: 'auto', justifyContent: 'flex-end' },
    row: { alignItems: 'flex-end' },
    point: { height: R.Dimens.DeviceHeight({ default: 52, large: 64 }) },
  }),
} satisfies Record<string, (tierColor?: string) => Preset>;

export type PrefixPointPreset = keyof typeof prefixPointPresets;

/**
 * A name that is missing from the table at run time gets `default`, which adds no styles.
 */
export const prefixPointPreset = (type: PrefixPointPreset, tierColor?: string): Preset =>
  (prefixPointPresets[type] ?? prefixPointPresets.default)(tierColor);
