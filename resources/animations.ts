/*
 * Lists the edition's JSON animations under the keys of the registry's Animation table, with
 * literal paths so the bundler can find them.
 */
import { type AppResources } from '#/resource/registry';

export const animations = {
  anim_coupon: require('./animations/anim_coupon.json'),
  anim_home: require('./animations/anim_home.json'),
  anim_inbox: require('./animations/anim_inbox.json'),
  anim_point: require('./animations/anim_point.json'),
  anim_splash: require('./animations/anim_splash.json'),
  anim_store: require('./animations/anim_store.json'),
} satisfies AppResources['Animation'];
