/** The parts of a path below an app folder. Throws if the path leads out of the folder. */
export function pathSegments(path: string): string[] {
  const segments = path.split('/').filter((segment) => segment !== '' && segment !== '.');
  if (segments.includes('..')) throw new Error(`Not inside the folder: ${path}`);
  return segments;
}
