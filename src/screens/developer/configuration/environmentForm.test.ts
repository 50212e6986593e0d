/*
 * Checks how `changeValue` carries a new host from `BASE_URL` into the other addresses, and that a
 * change to another field touches nothing else.
 */
import type { Environment } from '#/resource/environment';

import { changeValue } from './environmentForm';

/**
 * The addresses differ on purpose: one repeats the host in its query, one is only a path and one
 * is empty.
 */
const server = {
  name: 'dev',
  BASE_URL: 'https://old.example/server',
  PRIVACY_URL: 'https://old.example/privacy?from=https://old.example',
  POLICY_URL: '/policy',
  CUSTOMER_URL: '',
  ONLINE_SHOP_URL: 'https://shop.example/products',
} as Environment;

// The last case is a half-typed address without a host, which leaves only the paths.
test.each([
  [
    'https://new.example/server',
    ['https://new.example/privacy?from=https://old.example', 'https://new.example/policy'],
  ],
  ["https://$&$'.example", ["https://$&$'.example/privacy?from=https://old.example", "https://$&$'.example/policy"]],
  ['htt', ['/privacy?from=https://old.example', '/policy']],
])('the other addresses follow the host of %s', (address, [PRIVACY_URL, POLICY_URL]) => {
  expect(changeValue(server, 'BASE_URL', address)).toMatchObject({ PRIVACY_URL, POLICY_URL, CUSTOMER_URL: '' });
});

test('the other fields change alone', () => {
  expect(changeValue(server, 'POLICY_URL', 'https://b.example')).toEqual({
    ...server,
    POLICY_URL: 'https://b.example',
  });
});
