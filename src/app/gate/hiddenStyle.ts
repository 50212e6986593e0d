/** Hides a view that stays mounted. Not `display: none`, with which phones take its native views apart. */
export const hiddenStyle = { transform: [{ scale: 0 }] };
