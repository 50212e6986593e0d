// The mark and the lettering as pieces of SVG.
import { colors, lettering, mark } from '../brand.mjs';

/** The mark in a square of the given size, its upper left corner at (x, y). */
export const drawMark = ({
  x = 0,
  y = 0,
  size,
  bowl = colors.red,
  face = colors.white,
  tongue = colors.tongue,
  steam = bowl,
}) => `
  <g transform="translate(${x} ${y}) scale(${size / 24})">
    <g fill="none" stroke="${steam}" stroke-width="${mark.steamWidth}" stroke-linecap="round">
      ${mark.steam.map((d) => `<path d="${d}"/>`).join('')}
    </g>
    <path d="${mark.bowl}" fill="${bowl}"/>
    <path d="${mark.tongue}" fill="${tongue}"/>
    <path d="${mark.smile}" fill="none" stroke="${face}" stroke-width="${mark.smileWidth}" stroke-linecap="round"/>
  </g>`;

export const drawLettering = ({ x = 0, y = 0, height, color = colors.dark, dot = colors.red }) => `
  <g transform="translate(${x} ${y}) scale(${height / lettering.height})">
    <g fill="none" stroke="${color}" stroke-width="${lettering.strokeWidth}" stroke-linecap="round" stroke-linejoin="round">
      ${lettering.letters.map((d) => `<path d="${d}"/>`).join('')}
    </g>
    <circle cx="${lettering.dot.x}" cy="${lettering.dot.y}" r="${lettering.dot.r}" fill="${dot}"/>
  </g>`;

export const letteringWidth = (height) => (lettering.width / lettering.height) * height + 2;

/** Mark above lettering, centred in a square. */
export const drawStackedLogo = ({ size, ...markColors }) => {
  const letters = size * 0.2;
  return (
    drawMark({ x: size * 0.17, y: size * 0.02, size: size * 0.66, ...markColors }) +
    drawLettering({ x: (size - letteringWidth(letters)) / 2, y: size * 0.74, height: letters })
  );
};
