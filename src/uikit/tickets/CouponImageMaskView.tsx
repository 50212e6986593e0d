import { useEffect, useMemo, useState } from 'react';
import Svg, { Image, Rect } from 'react-native-svg';

import { pictureSize } from '#/platform/picture';
import { usePictureAddress } from '#/platform/pictureAddress';
import { useEffectEvent } from '#/platform/useEffectEvent';
import { R } from '#/resource/registry';

import { CutOut } from './CutOut';
import { DEFAULT_PADDING } from './FixedTicket';
import { type Perforation, pictureArea } from './perforation';

interface CouponImageMaskViewProps extends Perforation {
  width: number;
  height: number;
  /** Outer width of the ticket behind the picture. */
  parrentWidth?: number;
  /** Address of the picture to cut. Without one, only its shape is drawn in black, to use as a mask. */
  picture?: string;
}

/** Cuts the perforation of a vertical ticket into the picture that lies on it. */
export function CouponImageMaskView(props: CouponImageMaskViewProps) {
  const { width, height, parrentWidth = R.Dimens.MAX_WIDTH, picture } = props;
  const { cutCircleBorderRadius, markCircleRadius, dash } = props;
  const ticketLength = parrentWidth - DEFAULT_PADDING.left - DEFAULT_PADDING.right;
  const area = useMemo(
    () => pictureArea(width, height, ticketLength, { cutCircleBorderRadius, markCircleRadius, dash }),
    [width, height, ticketLength, cutCircleBorderRadius, markCircleRadius, dash],
  );
  // Only a loaded picture is drawn, because browsers show their own sign for a broken one.
  const [loaded, setLoaded] = useState<string>();
  const [address, onError] = usePictureAddress(picture);
  const fail = useEffectEvent(onError);
  useEffect(() => {
    if (!address) return;
    let isWanted = true;
    pictureSize(address).then(
      () => isWanted && setLoaded(address),
      () => isWanted && fail(),
    );
    return () => {
      isWanted = false;
    };
  }, [address]);
  const size = { width, height };
  return (
    <Svg {...size}>
      <CutOut area={area}>
        {picture === undefined ? (
          <Rect {...size} fill="#000000" />
        ) : (
          picture === loaded && <Image {...size} href={picture} preserveAspectRatio="xMidYMid slice" />
        )}
      </CutOut>
    </Svg>
  );
}
