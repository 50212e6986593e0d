import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { test } from 'node:test';

import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader';

import { openPhone } from './phone';

const wasmBinary = new Uint8Array(readFileSync(require.resolve('zxing-wasm/reader/zxing_reader.wasm'))).buffer;
prepareZXingModule({ overrides: { wasmBinary } });

test('every code that a member shows is read back as what it says', async (context) => {
  const { page } = await openPhone(context, { query: 'gallery=MemberCodes' });
  const codes = page.getByRole('img', { name: /./ });
  await codes.first().waitFor();
  const kinds = new Set<string>();
  for (const code of await codes.all()) {
    const picture = await code.screenshot();
    const [found] = await readBarcodes(new Uint8Array(picture), { formats: ['QRCode', 'Code128'] });
    assert.equal(found?.text, await code.getAttribute('aria-label'));
    kinds.add(found.format);
  }
  assert.deepEqual([...kinds].sort(), ['Code128', 'QRCode']);
});
