import type { TestContext } from 'node:test';

import type {} from '../facilities/index';
import { openPhone, type Phone } from './phone';

/** A phone whose app only draws the view that a test gives to `window.draw`. */
export async function openFacilities(
  context: TestContext,
  options: Omit<Parameters<typeof openPhone>[1], 'entry'> = {},
): Promise<Phone> {
  const phone = await openPhone(context, { ...options, entry: 'tests/facilities/index.tsx' });
  await phone.page.waitForFunction(() => 'draw' in window);
  return phone;
}
