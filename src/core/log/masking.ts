const mask = '***';

/**
 * Fields, headers and query parameters whose values must never be logged or stored. Their spelling varies, so case,
 * hyphens and underscores are ignored.
 */
const secretNames = new Set([
  'password',
  'token',
  'accesstoken',
  'idtoken',
  'tokenforbusiness',
  'jwttoken',
  'sessionid',
  'authorization',
  'xauthtoken',
  'xapikey',
  'appointmentkey',
  'pin',
  'currentpin',
  'qrkey',
  'qrcode',
  'bypasscode',
]);

const isSecret = (name: unknown): boolean =>
  typeof name === 'string' && secretNames.has(name.toLowerCase().replace(/[-_]/g, ''));

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null;

/** Some requests have a secret's name and value in two fields: `{name: 'QRKey', value: ...}`. */
const maskMember = (name: string, value: unknown): unknown => {
  if (isSecret(name) && value !== undefined && value !== null) return mask;
  return isRecord(value) && 'value' in value && isSecret(value.name) ? { ...value, value: mask } : value;
};

/** The value as JSON text, with every secret masked at any depth. The value itself does not change. */
export const maskedJson = (value: unknown): string => JSON.stringify(value, maskMember) ?? '';

/** Masks a text that may be JSON; any other text comes back as it is. */
function maskJsonText(text: string): string {
  try {
    return maskedJson(JSON.parse(text));
  } catch {
    return text;
  }
}

/** A copy of request options that can be shown: headers and a JSON body masked, the abort signal left out. */
export function maskOptions(options: object): Record<string, unknown> {
  const { signal: _signal, body, ...rest } = options as Record<string, unknown>;
  const copy: Record<string, unknown> = JSON.parse(maskedJson(rest));
  if (body !== undefined) copy.body = typeof body === 'string' ? maskJsonText(body) : body;
  return copy;
}

/** Masks session ids in paths and secret parameters in queries, in all URLs of the text. */
export function maskUrl(text: string): string {
  return text
    .replace(/(\/api\/sessions\/)(?!(?:me|checkIn)(?![\w-]))[^/?\s"]+/g, `$1${mask}`)
    .replace(/([?&#])([\w-]+)=([^&#\s"]+)/g, (found, start: string, name: string) =>
      isSecret(name) ? `${start}${name}=${mask}` : found,
    );
}
