/** Draws the pictures of the preview into preview/media: npx tsx preview/drawing/draw.ts [name ...] */
import { mkdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

import { chromium } from 'playwright-core';

import { chromium as chromiumPath } from '../../scripts/lib/chromium';
import { MEDIA_FOLDER } from '../pictures';
import { DISHES, HEIGHT, WIDTH, drawDish } from './dishes';
import { scenes, type Picture } from './scenes';

const fonts = join(MEDIA_FOLDER, '../../node_modules/@expo-google-fonts/noto-sans-jp');
/**
 * The font goes into the page as a data URL, because a page filled by setContent has no folder of
 * its own from which it could load the file.
 */
const font = readFileSync(join(fonts, '900Black/NotoSansJP_900Black.ttf')).toString('base64');

async function draw(): Promise<void> {
  const wanted = process.argv.slice(2);
  const dishes = DISHES.map((name): Picture => ({
    name,
    width: WIDTH,
    height: HEIGHT,
    type: 'jpeg',
    svg: drawDish(name),
  }));
  mkdirSync(MEDIA_FOLDER, { recursive: true });
  const browser = await chromium.launch({ executablePath: chromiumPath() });
  const page = await browser.newPage();
  await page.setContent(`<style>@font-face{font-family:Noto;src:url(data:font/ttf;base64,${font})}
    body{margin:0}svg{display:block;font-family:Noto}</style><div></div>`);
  await page.evaluate(() => document.fonts.load('20px Noto', 'あ'));
  for (const picture of [...dishes, ...scenes()]) {
    // Names are given without an extension, and giving none draws everything. The SVG of every
    // picture is built before this check, so the random numbers inside one picture do not depend
    // on which names were asked for.
    if (wanted.length > 0 && !wanted.includes(picture.name)) continue;
    const { width, height, type } = picture;
    await page.setViewportSize({ width, height });
    await page.evaluate((svg) => {
      const place = document.querySelector('div');
      if (place) place.innerHTML = svg;
    }, `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${picture.svg}</svg>`);
    // Playwright rejects `quality` for a PNG, and a JPEG cannot be transparent, so each type gets
    // its own option.
    await page.screenshot({
      path: join(MEDIA_FOLDER, `${picture.name}.${type === 'png' ? 'png' : 'jpg'}`),
      type,
      ...(type === 'png' ? { omitBackground: true } : { quality: 72 }),
    });
  }
  await browser.close();
}

draw().catch((error: unknown) => {
  console.error(error);
  process.exitCode = 1;
});
