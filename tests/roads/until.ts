import assert from 'node:assert/strict';

import { PATIENCE } from './phone';

/** Asks again and again until it is so. The browser library's `waitForFunction` takes any promise for a yes. */
export async function until(isSo: () => boolean | Promise<boolean>, words = isSo.toString()): Promise<void> {
  const deadline = Date.now() + PATIENCE;
  while (!(await isSo())) {
    assert.ok(Date.now() < deadline, `It never came to: ${words}`);
    await new Promise((resolve) => setTimeout(resolve, 50));
  }
}
