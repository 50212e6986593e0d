import assert from 'node:assert/strict';

/**
 * How long a road waits for anything. This only ends roads that would wait forever. It does not test the app's speed.
 */
export const PATIENCE = 60_000;

/** Repeats the check until it is true. Playwright's `waitForFunction` would take any promise for true. */
export async function until(isSo: () => boolean | Promise<boolean>, words = isSo.toString()): Promise<void> {
  const deadline = Date.now() + PATIENCE;
  while (!(await isSo())) {
    assert.ok(Date.now() < deadline, `It never came to: ${words}`);
    await new Promise((resolve) => setTimeout(resolve, 50));
  }
}
