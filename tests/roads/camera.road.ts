/*
 * Films a code that the app itself has drawn and lets a second browser read it through a fake
 * camera. The same camera view then takes a photo, receives a code by hand and is switched off.
 * Callbacks leave their results on the page's window, where the test polls them.
 */
import assert from 'node:assert/strict';
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { test } from 'node:test';

import { openFacilities } from './facilities';

/**
 * Characters outside ASCII show whether drawing and reading agree on the encoding.
 */
const text = 'https://example.com/会員?id=0123456789';

interface Seen {
  seen: string[];
  ready?: boolean;
  handle?: { takePhoto(): Promise<{ uri: string; width: number }> };
}

test('a code that the app draws is read when it is held before the camera', async (context) => {
  const folder = mkdtempSync(path.join(tmpdir(), 'camera-'));
  context.after(() => rmSync(folder, { recursive: true }));
  const film = path.join(folder, 'code.mjpeg');

  const shop = await openFacilities(context);
  await shop.page.evaluate((value) => window.draw('QrCode', { value, size: 300, label: 'code', style: {} }), text);
  const code = shop.page.getByRole('img', { name: 'code' });
  writeFileSync(film, await code.screenshot({ type: 'jpeg', quality: 90 }));

  // The film is named in an argument for the browser's start, so it must be written before this
  // second one opens.
  const { page } = await openFacilities(context, {
    browserArguments: ['--use-fake-device-for-media-stream', `--use-file-for-fake-video-capture=${film}`],
  });
  const setActive = (active: boolean) =>
    page.evaluate((active) => {
      const found = window as unknown as Seen;
      // Starts empty at each drawing, so codes read earlier do not count.
      found.seen = [];
      window.draw('CameraView', {
        active,
        style: { flex: 1 },
        codes: ['qr', 'ean13'],
        ref: (handle: Seen['handle']) => (found.handle = handle),
        onCode: (value: string, kind: string) => found.seen.push(`${kind} ${value}`),
        onReady: () => (found.ready = true),
      });
    }, active);
  const live = () => page.evaluate(() => (document.querySelector('video')?.srcObject as MediaStream | null)?.active);

  await setActive(true);
  await page.waitForFunction(() => (window as unknown as Seen).seen.length > 0);
  assert.equal(await page.evaluate(() => (window as unknown as Seen).seen[0]), `qr ${text}`);
  const photo = await page.evaluate(async () => {
    const taken = await (window as unknown as Seen).handle?.takePhoto();
    return taken && { width: taken.width, type: (await (await fetch(taken.uri)).blob()).type };
  });
  assert.ok(photo && photo.width > 0 && photo.type === 'image/jpeg');

  // In development, `__phone.scan` replaces the camera and has the same effect.
  await page.evaluate(() => window.__phone.scan('by hand'));
  assert.ok(await page.evaluate(() => (window as unknown as Seen).seen.includes('qr by hand')));

  // Keeps hold of the stream itself. Once the view is inactive the video no longer leads to it,
  // and nothing could tell whether the camera had stopped.
  const stream = await page.evaluateHandle(() => document.querySelector('video')?.srcObject as MediaStream);
  await setActive(false);
  await page.waitForFunction((camera) => !camera.active, stream);
  assert.equal(await live(), undefined, 'the camera is still held');
});
