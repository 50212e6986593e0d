import type { BarStyle } from '#/core/navigation/routes';

/** The opener's colours for the top bar. Colours that it leaves out are the edition's own. */
export const barOf = ({ backgroundColor, iconColor }: BarStyle = {}) => ({
  ...(backgroundColor && { backgroundColor }),
  ...(iconColor && { iconColor }),
});
