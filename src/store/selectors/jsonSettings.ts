/** Parses settings that the platform sends as JSON text. Returns undefined if the text is not a JSON object. */
export function readJsonSettings(text: string | undefined): { [name: string]: unknown } | undefined {
  if (!text) return undefined;
  try {
    const settings: unknown = JSON.parse(text);
    return typeof settings === 'object' && settings !== null ? (settings as { [name: string]: unknown }) : undefined;
  } catch {
    return undefined;
  }
}
