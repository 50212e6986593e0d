// Draws every picture and animation of the app. Needed only after a change to a drawing; CHROMIUM names the browser:
//   CHROMIUM=/path/to/chromium node scripts/art/build.mjs
import { mkdirSync, writeFileSync } from 'node:fs';
import { chromium } from 'playwright-core';
import { animations } from './animations.mjs';
import { pictures } from './pictures.mjs';
import { smallPng } from './smallPng.mjs';

/**
 * Resolves the file from two folders above this script, so the working directory does not matter.
 */
const write = (file, data) => {
  const target = new URL(`../../${file}`, import.meta.url);
  mkdirSync(new URL('.', target), { recursive: true });
  writeFileSync(target, data);
  console.log(`${String(Math.round(data.length / 1024)).padStart(5)} KB  ${file}`);
};

const browser = await chromium.launch({ executablePath: process.env.CHROMIUM });
const page = await browser.newPage();
for (const { file, width, height, draw } of pictures) {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${draw()}</svg>`;
  // The screenshot covers the viewport, so this must match the picture's size before each capture.
  await page.setViewportSize({ width, height });
  await page.setContent(`<style>*{margin:0;background:transparent}svg{display:block}</style>${svg}`);
  // JPEG has no transparency, so just the other pictures are captured without the page's
  // background.
  if (file.endsWith('.jpg')) {
    write(file, await page.screenshot({ type: 'jpeg', quality: 82 }));
  } else {
    write(file, smallPng(await page.screenshot({ omitBackground: true })));
  }
}
await browser.close();

// A Buffer makes data.length count bytes; a string would count characters and misstate the printed
// size.
for (const { file, animation } of animations) write(file, Buffer.from(JSON.stringify(animation)));
