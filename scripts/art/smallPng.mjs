// Reduces a PNG picture to at most 256 colours, which are enough for flat drawings. Reads only PNGs like a browser's
// screenshots: 8 bits per channel, with or without alpha, not interlaced.
import { deflateSync, inflateSync } from 'node:zlib';

const SIGNATURE = Buffer.from([137, 80, 78, 71, 13, 10, 26, 10]);

/**
 * The CRC-32 remainder of every byte value, so that `crc` needs one lookup per byte instead of
 * eight steps.
 */
const crcTable = Array.from({ length: 256 }, (_, n) => {
  for (let k = 0; k < 8; k++) n = n & 1 ? 0xedb88320 ^ (n >>> 1) : n >>> 1;
  return n >>> 0;
});
const crc = (data) => {
  let value = 0xffffffff;
  for (const byte of data) value = crcTable[(value ^ byte) & 255] ^ (value >>> 8);
  // XOR yields a signed number, and `writeUInt32BE` rejects negative ones, hence the unsigned
  // shift.
  return (value ^ 0xffffffff) >>> 0;
};
/**
 * Layout: length, type, data, checksum. The length counts the data alone, while the checksum
 * covers type and data.
 */
const chunk = (type, data) => {
  const body = Buffer.concat([Buffer.from(type, 'latin1'), data]);
  const result = Buffer.alloc(body.length + 8);
  result.writeUInt32BE(data.length, 0);
  body.copy(result, 4);
  result.writeUInt32BE(crc(body), body.length + 4);
  return result;
};

const readPixels = (png) => {
  const parts = [];
  let header;
  // Skips the 8 bytes of the signature. A chunk has 12 bytes besides its data. The image data may
  // be spread over several chunks that form one compressed stream, so they are joined before
  // inflating.
  for (let at = 8; at < png.length;) {
    const length = png.readUInt32BE(at);
    const type = png.toString('latin1', at + 4, at + 8);
    const data = png.subarray(at + 8, at + 8 + length);
    if (type === 'IHDR') header = data;
    if (type === 'IDAT') parts.push(data);
    at += length + 12;
  }
  // Colour type 6 has alpha; any other type is read as three channels.
  const [width, height, channels] = [header.readUInt32BE(0), header.readUInt32BE(4), header[9] === 6 ? 4 : 3];
  const raw = inflateSync(Buffer.concat(parts));
  const line = width * channels;
  const pixels = Buffer.alloc(line * height);
  for (let y = 0; y < height; y++) {
    const filter = raw[y * (line + 1)];
    for (let x = 0; x < line; x++) {
      // The neighbours come from restored pixels, not from `raw`, so the order of the loops
      // matters. Outside the picture they count as 0.
      const left = x >= channels ? pixels[y * line + x - channels] : 0;
      const up = y ? pixels[(y - 1) * line + x] : 0;
      const upLeft = y && x >= channels ? pixels[(y - 1) * line + x - channels] : 0;
      const estimate = left + up - upLeft;
      const [a, b, c] = [left, up, upLeft].map((value) => Math.abs(estimate - value));
      // On a tie the order left, up, upper left is binding, or the colours would differ from those
      // encoded.
      const paeth = a <= b && a <= c ? left : b <= c ? up : upLeft;
      const predicted = [0, left, up, (left + up) >> 1, paeth][filter];
      // The buffer keeps the lowest 8 bits, as the format requires: 200 + 100 is stored as 44.
      pixels[y * line + x] = raw[y * (line + 1) + 1 + x] + predicted;
    }
  }
  return { width, height, channels, pixels };
};

/**
 * Median cut: splits the group with the widest range of colours until there are enough groups. Each group becomes its
 * mean colour.
 */
const palette = (counts, size) => {
  // `reduce` avoids passing a long list of colours as separate arguments, which can exceed the
  // engine's limit.
  const widest = (colors) => {
    const spans = [0, 1, 2, 3].map((i) => {
      const values = colors.map(({ color }) => color[i]);
      return values.reduce((a, b) => Math.max(a, b)) - values.reduce((a, b) => Math.min(a, b));
    });
    const span = Math.max(...spans);
    return { span, channel: spans.indexOf(span) };
  };
  const group = (colors) => ({ colors, weight: colors.reduce((sum, { count }) => sum + count, 0), ...widest(colors) });
  const groups = [group(counts)];
  while (groups.length < size) {
    // The root dampens the pixel count: a span of 200 with 100 pixels is worth as much as a span
    // of 20 with 10000.
    const worth = ({ span, weight }) => span * Math.sqrt(weight);
    // Sorts in place, so the chosen group is at index 0, where `splice` replaces it below.
    const [first] = groups.sort((a, b) => worth(b) - worth(a));
    // No group can be split any further, so a picture with few colours keeps them exactly.
    if (!first.span) break;
    const sorted = [...first.colors].sort((a, b) => a.color[first.channel] - b.color[first.channel]);
    let [half, middle] = [first.weight / 2, 0];
    // Cuts near half of the pixels and leaves both sides non-empty. Counts of 5, 1, 1, 1 are cut
    // after the first colour.
    while (middle < sorted.length - 1 && half > 0) half -= sorted[middle++].count;
    groups.splice(0, 1, group(sorted.slice(0, middle)), group(sorted.slice(middle)));
  }
  return groups.map(({ colors, weight }) => ({
    colors,
    mean: [0, 1, 2, 3].map((i) =>
      Math.round(colors.reduce((sum, { color, count }) => sum + color[i] * count, 0) / weight),
    ),
  }));
};

export const smallPng = (png) => {
  const { width, height, channels, pixels } = readPixels(png);
  const counts = new Map();
  const keys = new Uint32Array(width * height);
  for (let i = 0; i < keys.length; i++) {
    const alpha = channels === 4 ? pixels[i * 4 + 3] : 255;
    // Fully transparent pixels all become the same key, so they don't use up several entries.
    const [red, green, blue] = alpha ? pixels.subarray(i * channels, i * channels + 3) : [0, 0, 0];
    keys[i] = ((red << 24) | (green << 16) | (blue << 8) | alpha) >>> 0;
    counts.set(keys[i], (counts.get(keys[i]) ?? 0) + 1);
  }
  const used = [...counts].map(([key, count]) => ({
    key,
    count,
    color: [key >>> 24, (key >>> 16) & 255, (key >>> 8) & 255, key & 255],
  }));
  // Transparent colours come first, because only they need an entry in the alpha table.
  const entries = palette(used, 256).sort((a, b) => a.mean[3] - b.mean[3]);
  const indexes = new Map(entries.flatMap(({ colors }, index) => colors.map(({ key }) => [key, index])));
  // The first byte of each line stays 0, which means that the line is unfiltered.
  const lines = Buffer.alloc((width + 1) * height);
  for (let y = 0; y < height; y++)
    for (let x = 0; x < width; x++) lines[y * (width + 1) + 1 + x] = indexes.get(keys[y * width + x]);
  const header = Buffer.alloc(13);
  header.writeUInt32BE(width, 0);
  header.writeUInt32BE(height, 4);
  header.set([8, 3, 0, 0, 0], 8);
  const small = Buffer.concat([
    SIGNATURE,
    chunk('IHDR', header),
    chunk('PLTE', Buffer.from(entries.flatMap(({ mean }) => mean.slice(0, 3)))),
    chunk('tRNS', Buffer.from(entries.filter(({ mean }) => mean[3] < 255).map(({ mean }) => mean[3]))),
    chunk('IDAT', deflateSync(lines, { level: 9, memLevel: 9 })),
    chunk('IEND', Buffer.alloc(0)),
  ]);
  // Keeps the original when the reduced picture isn't smaller.
  return small.length < png.length ? small : png;
};
