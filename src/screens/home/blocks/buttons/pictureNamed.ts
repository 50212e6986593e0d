import type { ImageAsset } from '#/resource/images';
import { R } from '#/resource/registry';

/** The edition's picture with this name. Undefined if there is none. */
export function pictureNamed(name: string | undefined): ImageAsset | undefined {
  const pictures: { readonly [name: string]: ImageAsset } = R.Images;
  return name !== undefined && Object.hasOwn(pictures, name) ? pictures[name] || undefined : undefined;
}
