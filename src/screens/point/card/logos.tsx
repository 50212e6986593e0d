/*
 * Draws the logos of the point card: the main one, a strip of brand pictures and a row of links.
 * The strip first asks `subLogos`, which weighs the shape of the device against the template's
 * wish and may give an empty list. The links skip that check and come straight from the edition's
 * configuration.
 */
import { type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Communication } from '#/core/communication';
import { os } from '#/platform/os';
import { Picture } from '#/platform/picture';
import type { ImageAsset } from '#/resource/images';
import { R } from '#/resource/registry';
import { T } from '#/template/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

/**
 * Falls back to the general logo when the edition has none for the point card.
 */
export const Logo = ({ style }: { style?: StyleProp<ImageStyle> }) => (
  <Picture source={R.Images.ic_logo_point || R.Images.ic_logo} resizeMode="contain" style={style} />
);

/**
 * `imageStyle` is either one style for the whole strip or a list with one style per logo.
 */
interface SubLogosProps {
  containerStyle?: StyleProp<ViewStyle>;
  imageStyle?: StyleProp<ImageStyle> | readonly StyleProp<ImageStyle>[];
}

/** The edition's pictures whose names start with the value of `R.IconName.ic_logo_0`. */
function subLogos(): ImageAsset[] {
  const { isRatioEqualOrSmallerThanNormal, isSemiLongDevice } = R.Dimens;
  // Android needs more than the others: there the screen must also count as semi-long.
  const hasRoom = !isRatioEqualOrSmallerThanNormal && (os.branch !== 'android' || isSemiLongDevice);
  if (!hasRoom && !T.Point.Template.imageSubLogoShowAllDevices) return [];
  const images: { [name: string]: ImageAsset | undefined } = R.Images;
  // The logos keep the key order of `R.Images`. The empty array makes `flatMap` drop names that do
  // not match or have no picture.
  return Object.keys(images).flatMap((name) => (name.startsWith(R.IconName.ic_logo_0) && images[name]) || []);
}

/** The logos of the retailer's brands, side by side. Short phones have no room for them. */
export function SubLogos({ containerStyle, imageStyle }: SubLogosProps) {
  const { MAX_WIDTH, subLogoHeight: height } = R.Dimens;
  const logos = subLogos();
  // Returning null here keeps the strip's height from being reserved for nothing.
  if (logos.length === 0) return null;
  // An array is read as one style per logo, not as a combined style. With `[a, b]` and three
  // logos, the first gets `a`, the second `b` and the third `a` again.
  const list = (Array.isArray(imageStyle) ? imageStyle : [imageStyle]) as readonly StyleProp<ImageStyle>[];
  return (
    <View style={[styles.row, { height, width: MAX_WIDTH }, containerStyle]}>
      {logos.map((logo, index) => (
        <Picture
          key={`logo0${index}`}
          source={logo}
          resizeMode="contain"
          style={[styles.share, { height }, list[index] ?? list[0]]}
        />
      ))}
    </View>
  );
}

/** Small icons that open the retailer's pages outside the app. */
export function SubLogoLinks() {
  const { Colors, Dimens, Enums, Fonts } = R;
  // The names serve as React keys below, so they must be unique.
  const links = Enums.POINT_SUB_LOGOES;
  // Shares the width inside both margins equally. With a `MAX_WIDTH` of 360, a margin of 15 and
  // three links, each gets (360 - 30) / 3 = 110. An empty list divides by zero, but then no link
  // uses the result.
  const width = (Dimens.MAX_WIDTH - 2 * Dimens.MARGIN_MEDIUM) / links.length;
  const color = Colors.PointSubLogoName;
  return (
    <View style={styles.links}>
      {links.map(({ name, icon, url }) => (
        <PressArea
          key={`sublogo_${name}`}
          role="link"
          onPress={() => Communication.launchURL(url)}
          style={[styles.link, { width }]}
        >
          <Icon
            name={icon}
            size={30}
            color={color}
            style={{
              elevation: 2,
              textShadowColor: Colors.PointSubLogoShadow,
              textShadowOffset: { width: 2, height: 2 },
            }}
          />
          <AppText style={[styles.linkName, { color, fontFamily: Fonts.regular }]} text={name} />
        </PressArea>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  share: { flex: 1 },
  links: { flexDirection: 'row', justifyContent: 'center' },
  link: { alignItems: 'center', justifyContent: 'center', minHeight: 44 },
  linkName: { fontSize: 12, marginTop: 4 },
});
