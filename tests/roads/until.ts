import assert from 'node:assert/strict';

import { PATIENCE } from './phone';

/** Repeats the check until it is true. Playwright's `waitForFunction` would take any promise for true. */
export async function until(isSo: () => boolean | Promise<boolean>, words = isSo.toString()): Promise<void> {
  const deadline = Date.now() + PATIENCE;
  while (!(await isSo())) {
    assert.ok(Date.now() < deadline, `It never came to: ${words}`);
    await new Promise((resolve) => setTimeout(resolve, 50));
  }
}
