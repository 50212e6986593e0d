import type { FontFamily } from './fontFiles';

/** Browsers load the fonts from these files. */
export const fontFiles: { [Family in FontFamily]: number } = {
  'NotoSansJP-Regular': require('@expo-google-fonts/noto-sans-jp/400Regular/NotoSansJP_400Regular.ttf'),
  'NotoSansJP-SemiBold': require('@expo-google-fonts/noto-sans-jp/600SemiBold/NotoSansJP_600SemiBold.ttf'),
  'NotoSansJP-ExtraBold': require('@expo-google-fonts/noto-sans-jp/800ExtraBold/NotoSansJP_800ExtraBold.ttf'),
  'Oswald-Bold': require('@expo-google-fonts/oswald/700Bold/Oswald_700Bold.ttf'),
};
