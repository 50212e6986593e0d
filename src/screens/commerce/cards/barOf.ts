import type { BarStyle } from '#/core/navigation/routes';

/** The colours of a top bar as the opener wants them; the edition's own where it says nothing. */
export const barOf = ({ backgroundColor, iconColor }: BarStyle = {}) => ({
  ...(backgroundColor && { backgroundColor }),
  ...(iconColor && { iconColor }),
});
