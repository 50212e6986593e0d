/*
 * Checks which addresses count as platform pages, mostly through near misses in the host.
 */
import { isPlatformPage } from '#/resource/platformDomain';
import { settings } from '#/resource/settings';

// `isPlatformPage` reads the domain at each call, so setting it after the imports is early enough.
beforeAll(() => {
  settings.platformDomain = 'platform.example';
});

it.each([
  ['https://platform.example', true],
  ['https://Booking.Platform.example:8080/a?b', true],
  ['https://member@platform.example/', true],
  ['https://notplatform.example/', false],
  ['https://platform.example.other.test/', false],
  ['https://other.test/platform.example', false],
  ['https://platform.example@other.test/', false],
  ['https://other.test\\@platform.example/', false],
  ['mailto:a@platform.example', false],
  ['', false],
])('%s: %s', (url, expected) => {
  expect(isPlatformPage(url)).toBe(expected);
});
