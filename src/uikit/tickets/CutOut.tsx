import { type ReactNode, useId } from 'react';
import { ClipPath, Defs, G, type GProps, Path } from 'react-native-svg';

export const SHADOW_DEPTH = 2;

interface CutOutProps {
  /** A path for the even-odd rule; without one nothing is cut. */
  area?: string;
  /** The same shapes once more, drawn a little lower and under them. */
  shadow?: ReactNode;
  children: ReactNode;
}

/** Draws shapes inside an area only. */
export function CutOut({ area, shadow, children }: CutOutProps) {
  // Names are known all over a browser's document: each ticket needs one of its own.
  const id = useId();
  // Phones take the rule from what is cut, browsers from the path.
  const cut: GProps = area === undefined ? {} : { clipPath: `url(#${id})`, clipRule: 'evenodd' };
  return (
    <>
      {area !== undefined && (
        <Defs>
          <ClipPath id={id}>
            <Path d={area} clipRule="evenodd" />
          </ClipPath>
        </Defs>
      )}
      {shadow && (
        <G transform={`translate(0 ${SHADOW_DEPTH})`} {...cut}>
          {shadow}
        </G>
      )}
      <G {...cut}>{children}</G>
    </>
  );
}
