import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View, type ViewProps } from 'react-native';
import { ResumableZoom, type ResumableZoomProps, type ResumableZoomRefType } from 'react-native-zoom-toolkit';

import { Picture, pictureSize } from '#/platform/picture';
import { useEffectEvent } from '#/platform/useEffectEvent';
import { R } from '#/resource/registry';

import { pictureFit, type Size } from './pictureFit';

export interface ViewedPicture {
  url: string;
  /** Name for screen readers. */
  displayName?: string;
}

/** Gestures that a viewer can handle, besides zooming and turning pages, and actions for those who cannot make them. */
export type PictureTouches = Pick<ResumableZoomProps, 'onTap' | 'onLongPress' | 'onPinchStart'> &
  Pick<ViewProps, 'accessibilityActions' | 'onAccessibilityAction'>;

interface PicturePageProps extends PictureTouches {
  picture: ViewedPicture;
  place: Size;
  isCurrent: boolean;
  /** A worklet. Called with the distance that the finger has pulled beyond the picture's edges. */
  onPull: (x: number, y: number) => void;
  onRelease: (velocityX: number, velocityY: number) => void;
}

const LARGEST = 4;

/** A picture to zoom and move. It returns to its first position when another picture becomes the current one. */
export function PicturePage({ picture, place, isCurrent, onPull, onRelease, ...touches }: PicturePageProps) {
  const { url, displayName } = picture;
  const { accessibilityActions, onAccessibilityAction, ...gestures } = touches;
  const [size, setSize] = useState<Size>();
  const { shown, scale, y } = pictureFit(size ?? place, place);
  const zoom = useRef<ResumableZoomRefType>(null);
  const [state, setState] = useState<'loading' | 'shown' | 'broken'>('loading');

  const fillPlace = useEffectEvent(() => setSize(place));
  useEffect(() => {
    // A picture that cannot be measured takes the whole place.
    pictureSize(url).then(setSize, () => fillPlace());
  }, [url]);

  useEffect(() => {
    if (!size) return undefined;
    let frame: number | undefined;
    const lay = () => {
      const { containerSize, childSize } = zoom.current?.getState() ?? {};
      // Before both are measured, the zoom view would keep the picture in the middle.
      const isMeasured = containerSize && childSize && containerSize.height > 1 && childSize.height > 1;
      if (isMeasured) zoom.current?.setTransformState({ translateX: 0, translateY: y, scale }, false);
      else frame = requestAnimationFrame(lay);
    };
    lay();
    return () => {
      if (frame !== undefined) cancelAnimationFrame(frame);
    };
  }, [size, isCurrent, scale, y]);

  return (
    <View style={place}>
      {state === 'loading' && <ActivityIndicator aria-hidden color="white" style={StyleSheet.absoluteFill} />}
      {size && (
        <ResumableZoom
          {...gestures}
          ref={zoom}
          extendGestures
          maxScale={Math.max(LARGEST, scale * 2)}
          onOverPanning={onPull}
          onPanEnd={({ velocityX, velocityY }) => onRelease(velocityX, velocityY)}
        >
          {/* Takes no touches: browsers would let a mouse drag the picture itself away. */}
          <View
            {...(displayName && { accessible: true, role: 'img', 'aria-label': displayName })}
            accessibilityActions={accessibilityActions}
            onAccessibilityAction={onAccessibilityAction}
            style={[shown, styles.untouched]}
          >
            <Picture
              source={url}
              resizeMode="contain"
              placeholder={state === 'broken' ? R.Images.ic_placeholder : undefined}
              onLoad={() => setState('shown')}
              onError={() => setState('broken')}
              style={styles.picture}
            />
          </View>
        </ResumableZoom>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  untouched: { pointerEvents: 'none' },
  picture: { height: '100%', width: '100%' },
});
