/** The parts of a path below an app folder; one that leads out of the folder is an error of the caller. */
export function pathSegments(path: string): string[] {
  const segments = path.split('/').filter((segment) => segment !== '' && segment !== '.');
  if (segments.includes('..')) throw new Error(`Not inside the folder: ${path}`);
  return segments;
}
