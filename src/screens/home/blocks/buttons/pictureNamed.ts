import type { ImageAsset } from '#/resource/images';
import { R } from '#/resource/registry';

/** A picture that a button's description names; nothing when the edition has none of that name. */
export function pictureNamed(name: string | undefined): ImageAsset | undefined {
  const pictures: { readonly [name: string]: ImageAsset } = R.Images;
  return name !== undefined && Object.hasOwn(pictures, name) ? pictures[name] || undefined : undefined;
}
