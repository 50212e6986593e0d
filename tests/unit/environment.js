/**
 * Gives Jest tests a jsdom window completed with Node's own globals and a fixed `matchMedia`.
 */
const { TestEnvironment } = require('jest-environment-jsdom');

// jsdom lacks some things that every current browser has. Node's own versions behave the same.
const fromNode = [
  'fetch',
  'Headers',
  'Request',
  'Response',
  'FormData',
  'Blob',
  'AbortController',
  'AbortSignal',
  'ReadableStream',
  'TextEncoder',
  'TextDecoder',
  'structuredClone',
  'crypto',
  'setImmediate',
  'clearImmediate',
  'Uint8Array',
  'ArrayBuffer',
];

module.exports = class extends TestEnvironment {
  async setup() {
    await super.setup();
    for (const name of fromNode) {
      Object.defineProperty(this.global, name, { value: globalThis[name], configurable: true, writable: true });
    }
    // Queries share this one answer: nothing matches, and listeners are ignored, so code can
    // subscribe but never hears of a change.
    const noAnswer = { matches: false, addEventListener() {}, removeEventListener() {} };
    this.global.matchMedia = () => noAnswer;
  }
};
