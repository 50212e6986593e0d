/*
 * Lists the edition's pictures under the keys of the registry's Images table. The bundler resolves
 * require at build time, so paths must be literal strings, and a picture that needs transparency
 * must be a PNG.
 */
import { type AppResources } from '#/resource/registry';

export const images = {
  bg_get_pin: require('./images/bg_get_pin.png'),
  bg_header: require('./images/bg_header.jpg'),
  bg_home_view: require('./images/bg_home_view.jpg'),
  bg_point_view: require('./images/bg_point_view.jpg'),
  ic_avatar_default: require('./images/ic_avatar_default.jpg'),
  ic_big_mail: require('./images/ic_big_mail.png'),
  ic_empty: require('./images/ic_empty.png'),
  ic_logo: require('./images/ic_logo.png'),
  ic_logo_horizontal: require('./images/ic_logo_horizontal.png'),
  ic_pin: require('./images/ic_pin.png'),
  ic_placeholder: require('./images/ic_placeholder.png'),
  ic_tier_default: require('./images/ic_tier_default.png'),
} satisfies AppResources['Images'];
