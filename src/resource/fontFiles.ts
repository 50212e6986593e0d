/** The fonts that come with the app, one file for each weight. */
export const fontFiles = {
  'NotoSansJP-Regular': require('@expo-google-fonts/noto-sans-jp/400Regular/NotoSansJP_400Regular.ttf') as number,
  'NotoSansJP-SemiBold': require('@expo-google-fonts/noto-sans-jp/600SemiBold/NotoSansJP_600SemiBold.ttf') as number,
  'NotoSansJP-ExtraBold': require('@expo-google-fonts/noto-sans-jp/800ExtraBold/NotoSansJP_800ExtraBold.ttf') as number,
  'Oswald-Bold': require('@expo-google-fonts/oswald/700Bold/Oswald_700Bold.ttf') as number,
};

export type FontFamily = keyof typeof fontFiles;
