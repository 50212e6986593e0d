/** Hides a view that stays mounted. With `display: none`, phones would destroy its native views. */
export const hiddenStyle = { transform: [{ scale: 0 }] };
