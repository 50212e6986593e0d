/** The flavour that the app's configuration carries under `extra.flavor`, in lower case. */
export function buildFlavor(extra: { [key: string]: unknown } | undefined): string {
  const flavor = extra?.['flavor'];
  return typeof flavor === 'string' && flavor !== '' ? flavor.toLowerCase() : 'pro';
}
