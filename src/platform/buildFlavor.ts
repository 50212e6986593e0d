/** The build flavour from `extra.flavor` in the app's configuration, in lower case. "pro" if there is none. */
export function buildFlavor(extra: { [key: string]: unknown } | undefined): string {
  const flavor = extra?.['flavor'];
  return typeof flavor === 'string' && flavor !== '' ? flavor.toLowerCase() : 'pro';
}
