import { readFileSync } from 'node:fs';
import { basename, extname, join } from 'node:path';

// As an ES module, this file has no `__dirname`. The commands of this project run in the root folder.
const PREVIEW = typeof __dirname === 'undefined' ? join(process.cwd(), 'preview') : __dirname;

/** The pictures of the seed, drawn by preview/drawing/draw.ts. */
export const MEDIA_FOLDER = join(PREVIEW, 'media');

const TYPES: { [extension: string]: string } = {
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.svg': 'image/svg+xml',
};

export interface PictureFile {
  type: string;
  bytes: Buffer;
}

export function readPicture(name: string): PictureFile | undefined {
  const type = TYPES[extname(name)];
  // Only plain file names, so that nobody can read files outside the folder.
  if (!type || basename(name) !== name) return undefined;
  try {
    return { type, bytes: readFileSync(join(MEDIA_FOLDER, name)) };
  } catch {
    return undefined;
  }
}
