import { type ReactNode, useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';

import { Picture } from '#/platform/picture';
import { usePictureAddress } from '#/platform/pictureAddress';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { Covered } from '#/uikit/layout/Covered';
import { useLaterView } from '#/uikit/layout/laterView';
import { MissingPicture } from '#/uikit/pictures/MissingPicture';
import { Icon } from '#/uikit/text/Icon';

/** A content of the chain with a `mediaURL`, or another picture with a `type` and a `uri`. */
export interface BannerItem {
  id?: string;
  title?: string;
  mediaURL?: string;
  type?: string;
  uri?: string;
}

export interface SliderProps<Item extends BannerItem = BannerItem> {
  data?: readonly Item[];
  /** By default the width of the window. */
  width?: number;
  height?: number;
  /** Height divided by width, or one such ratio for each class of devices. */
  aspectRatio?: number | Parameters<typeof R.Dimens.SubscriptionDynamicDeviceHeight<number>>[0];
  mode?: 'auto' | 'small';
  /** Returns what a press on the banner does. */
  sliderOnClick?: (item: Item) => (() => void) | undefined;
  /** Icon or picture that is shown in a content without a picture. */
  emptyIcon?: string;
  /** Shown in any banner without a picture. */
  emptyView?: ReactNode;
  /** Style of each banner. */
  style?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  useUnderline?: boolean;
}

type SliderLook = Omit<SliderProps, 'data' | 'sliderOnClick'>;

const ICON_SIZE = 64;
/** Height that is kept free for the title of a low banner. */
const TITLE_ROOM = 48;

export function sizeOfSlider({ width = R.Dimens.SCREEN_WIDTH, height, aspectRatio, mode }: SliderLook) {
  if (height) return { width, height };
  const ratio = typeof aspectRatio === 'object' ? R.Dimens.SubscriptionDynamicDeviceHeight(aspectRatio) : aspectRatio;
  const fromRatio = width * ((mode === 'small' ? 0.2 : ratio) ?? 0);
  if (!fromRatio) throw new Error(`Invalid height=${height}.`);
  return { width, height: fromRatio };
}

function Placeholder({ icon, title, height }: { icon?: string; title?: string; height: number }) {
  const { ic_home_origin, ic_home } = R.IconName;
  return (
    <MissingPicture
      icon={icon ?? (Icon.hasIcon(ic_home_origin) ? ic_home_origin : ic_home)}
      iconSize={Math.min(ICON_SIZE, height - TITLE_ROOM)}
      color={R.Colors.homeViewBannerLogoHolder}
      title={title}
      ground={R.Colors.homeViewBannerBgHolder}
    />
  );
}

/** One banner. Without an item, it only keeps the place until the contents arrive. */
export function SliderBanner<Item extends BannerItem>({ item, ...slider }: SliderProps<Item> & { item?: Item }) {
  const { emptyIcon, emptyView, sliderOnClick, style } = slider;
  const isContent = item?.type === undefined;
  const address = isContent ? item?.mediaURL : item.type === 'image' ? item.uri : undefined;
  const [picture, onError] = usePictureAddress(address);
  const size = sizeOfSlider(slider);
  const box = [
    styles.banner,
    size,
    { backgroundColor: picture ? 'transparent' : R.Colors.homeViewBannerBgHolder },
    style,
  ];
  const content = picture ? (
    <Picture source={picture} onError={onError} style={StyleSheet.absoluteFill} />
  ) : (
    (emptyView ?? (isContent && <Placeholder icon={emptyIcon} title={item?.title} height={size.height} />))
  );
  const press = item && sliderOnClick?.(item);
  if (!press) return <View style={box}>{content}</View>;
  return (
    <PressArea label={item.title} onPress={press} style={box}>
      {content}
    </PressArea>
  );
}

function SliderFrame({ children, ...slider }: SliderLook & { children: ReactNode }) {
  return (
    <View style={[sizeOfSlider(slider), slider.containerStyle]}>
      {children}
      {(slider.useUnderline ?? true) && (
        <View style={[styles.underline, { backgroundColor: R.Colors.sliderDivideLine }]} />
      )}
    </View>
  );
}

/** Time for the carousel to show its pictures, before the still banner below it goes. */
const APPEARING = 500;

/**
 * Banners that turn by themselves while their screen is in front. The first one shows at once. The carousel loads after
 * the start and is laid over it, so that nothing flickers.
 */
export function SliderView<Item extends BannerItem>(given: SliderProps<Item>) {
  const window = useWindowDimensions();
  const props = { ...given, width: given.width ?? window.width };
  const Carousel = useLaterView<SliderProps<Item>>('SliderCarousel');
  const [isStill, setStill] = useState(true);
  useEffect(() => {
    if (!Carousel) return undefined;
    const timer = setTimeout(() => setStill(false), APPEARING);
    return () => clearTimeout(timer);
  }, [Carousel]);
  const isMoving = Carousel !== undefined && Boolean(props.data?.length);
  return (
    <SliderFrame {...props}>
      {(isStill || !isMoving) && (
        <Covered isCovered={isMoving} style={StyleSheet.absoluteFill}>
          <SliderBanner {...props} item={props.data?.[0]} />
        </Covered>
      )}
      {isMoving && <Carousel {...props} />}
    </SliderFrame>
  );
}

const styles = StyleSheet.create({
  banner: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  underline: { bottom: 0, height: 1, left: 0, pointerEvents: 'none', position: 'absolute', right: 0 },
});
