/** The parsed JSON file of a vector animation. */
export type AnimationAsset = object;

/**
 * The keys make up `AnimationRole`, so a role without an animation stays here as undefined.
 * Removing its entry would also remove the name from the type.
 */
const vector = {
  anim_coupon: undefined,
  anim_point: undefined,
  anim_store: undefined,
  anim_inbox: undefined,
  anim_online_shop: undefined,
  anim_member: undefined,
  anim_booking: undefined,
  anim_camera: undefined,
  anim_supporter: undefined,
  anim_store_website: undefined,
  anim_splash: undefined,
  anim_splash_01: undefined,
  anim_splash_02: undefined,
  anim_campaign: undefined,
  anim_favorite: undefined,
  anim_unfavorite: undefined,
  anim_home: undefined,
  anim_member_card: undefined,
  anim_news: undefined,
  anim_web: undefined,
  anim_take_out: undefined,
  anim_setting: undefined,
  anim_congrat: undefined,
  anim_gashapon: require('./animations/anim_gashapon.json'),
  anim_search_stores_map: undefined,
  anim_delivery: undefined,
  anim_leaderboard: undefined,
  anim_reward: undefined,
};

/**
 * `anim_tip` is added by name because its value is a number, which does not fit among the vector
 * files.
 */
export type AnimationRole = keyof typeof vector | 'anim_tip';
/**
 * With `Partial`, whoever reads a role must handle undefined, even for `anim_gashapon`, which has
 * a file.
 */
type Animations = Partial<Record<keyof typeof vector, AnimationAsset>> & {
  /** A video, not a vector animation. */
  anim_tip?: number;
};

export const Animation: Animations = { ...vector, anim_tip: undefined };
