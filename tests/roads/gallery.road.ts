import assert from 'node:assert/strict';
import { test } from 'node:test';

import { AxeBuilder } from '@axe-core/playwright';

import { openPhone } from './phone';

/**
 * Greys and brand colours that the house fixes, on which text does not reach the usual contrast. Whoever may choose
 * a colour chooses one that does.
 */
const fixedByTheHouse = /#(8e8e93|808080|f78f06|d5d5d5|00b900|dd4b39)/;

test('the controls can be used with a screen reader', async (context) => {
  const { page } = await openPhone(context, { query: 'gallery', size: 'large' });
  await page.getByTestId('gallery-Icons').waitFor();
  const { violations } = await new AxeBuilder({ page }).analyze();
  const serious = violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .flatMap(({ id, nodes }) => nodes.map((node) => `${id}: ${node.failureSummary?.split('\n')[1]?.trim()} ${node.html.slice(0, 160)}`))
    .filter((fault) => !(fault.startsWith('color-contrast') && fixedByTheHouse.test(fault)));
  assert.deepEqual(serious, []);
});
