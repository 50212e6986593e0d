// The build writes the app's configuration into the code, and Jest caches this code. So every run needs the same
// flavour.
process.env.APP_FLAVOR = 'dev';
// The phone is in Hawaii, where it is mostly another day than in Japan.
process.env.TZ = 'Pacific/Honolulu';

/** Unit tests use the browser versions of the phone's facilities, in a simulated browser. */
module.exports = {
  preset: 'jest-expo/web',
  testEnvironment: './tests/unit/environment.js',
  testMatch: ['<rootDir>/{config,src,resources,preview,scripts}/**/*.test.ts?(x)'],
  setupFiles: ['fake-indexeddb/auto'],
  // Only ends what would never end. A busy machine may take several times as long as usual.
  testTimeout: 60_000,
  moduleNameMapper: {
    '^#edition$': '<rootDir>/resources/edition',
    '^#/(.*)$': '<rootDir>/src/$1',
    '^#resources/(.*)$': '<rootDir>/resources/$1',
    '^#preview/(.*)$': '<rootDir>/preview/$1',
    '^#tests/(.*)$': '<rootDir>/tests/$1',
    // The library itself waits for only a second. This is no setup file, because most tests do without the library.
    '^@testing-library/react$': '<rootDir>/tests/unit/testingLibrary.js',
  },
  transformIgnorePatterns: [
    '/node_modules/(?!((jest-)?react-native|@react-native|expo|@expo|@react-navigation|react-redux|@noble|idb|date-fns|@shopify|@gorhom|barcode-detector|zxing-wasm|lottie))',
  ],
};
