/** Settings that the platform sends as a JSON text; nothing when the text is malformed or holds no record. */
export function readJsonSettings(text: string | undefined): { [name: string]: unknown } | undefined {
  if (!text) return undefined;
  try {
    const settings: unknown = JSON.parse(text);
    return typeof settings === 'object' && settings !== null ? (settings as { [name: string]: unknown }) : undefined;
  } catch {
    return undefined;
  }
}
