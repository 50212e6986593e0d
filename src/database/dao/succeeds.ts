/** For writes whose callers only want to know whether they took effect. */
export function succeeds(write: () => void): boolean {
  try {
    write();
    return true;
  } catch {
    return false;
  }
}
