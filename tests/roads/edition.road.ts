import assert from 'node:assert/strict';
import { test } from 'node:test';

import { openPhone } from './phone';

test('another edition brings its own tabs and name', async (context) => {
  const { page } = await openPhone(context, { edition: 'tests/editions/kitchen' });
  await page.getByRole('tab').first().waitFor();
  assert.deepEqual(await page.getByRole('tab').allInnerTexts(), ['ホーム', 'クーポン', 'ポイント']);
  assert.equal(await page.title(), 'Kitchen');
});
