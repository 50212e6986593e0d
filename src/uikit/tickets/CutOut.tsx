import { type ReactNode, useId } from 'react';
import { ClipPath, Defs, G, type GProps, Path } from 'react-native-svg';

export const SHADOW_DEPTH = 2;

interface CutOutProps {
  /** A path for the even-odd rule. Without one, nothing is cut off. */
  area?: string;
  /** The same shapes again, drawn behind them and a little lower. */
  shadow?: ReactNode;
  children: ReactNode;
}

/** Draws shapes only inside an area. */
export function CutOut({ area, shadow, children }: CutOutProps) {
  // Ids are global in a browser's document, so each ticket needs its own.
  const id = useId();
  // Phones read `clipRule` from the shapes that are cut, browsers read it from the path.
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
