/*
 * Gallery page for the basic elements: texts, an icon, logos, a badge and the symbol keys. Each
 * state is drawn under its own name with the fonts, colours and pictures of the loaded edition, so
 * the page changes with the edition.
 */
import { View } from 'react-native';

import { R } from '#/resource/registry';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';
import { Badge } from '#/uikit/layout/Badge';
import { LogoHolder } from '#/uikit/layout/LogoHolder';

import { AppIcons } from './AppIcons';
import { AppText } from './AppText';
import { Icon } from './Icon';

/**
 * Mixes a long run without spaces and a long hyphenated word, to show how both wrap and how a
 * single line is cut off.
 */
const LONG_TEXT =
  '東京都渋谷区道玄坂二丁目のスミビヤキニクレストラン渋谷道玄坂上ガーデンテラス店 Shibuya-Dogenzaka-Garden-Terrace';

function Section() {
  // Read while rendering, because an edition can be loaded after this module is imported.
  const { ic_placeholder: thumbnail, ic_logo } = R.Images;
  // All three logos get the same box, so a missing or broken picture can be compared with a good
  // one.
  const place = { width: 120, height: 80 };
  return (
    <>
      <State name="text">
        <AppText text="ポイント">が貯まります</AppText>
        <AppText style={{ fontFamily: R.Fonts.bold, fontSize: 16 }} text="太字のテキスト" />
      </State>
      <State name="long text" wide>
        <AppText text={LONG_TEXT} />
        <AppText numberOfLines={1} text={LONG_TEXT} />
      </State>
      <State name="icon">
        <Icon name={R.IconName.ic_email} size={24} color={R.Colors.primary} />
      </State>
      <State name="logo">
        <LogoHolder source={ic_logo} resizeMode="contain" label="ロゴ" style={place} />
      </State>
      <State name="logo without a picture">
        <LogoHolder source={{ uri: '' }} thumbnail={thumbnail} style={place} />
      </State>
      <State name="logo that cannot be loaded">
        <LogoHolder source={{ uri: 'data:image/png;base64,none' }} thumbnail={thumbnail} style={place} />
      </State>
      <State name="badge">
        <View style={{ height: 20, justifyContent: 'flex-end' }}>
          <Badge color={R.Colors.tabbarBagdeBg} />
        </View>
      </State>
      <State name="symbols" wide>
        <AppIcons onPress={() => undefined} />
      </State>
    </>
  );
}

export const basicElementsSection: GallerySection = { name: 'BasicElements', Section };
