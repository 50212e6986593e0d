const { createHash } = require('node:crypto');
const path = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// The code reader of the browser's camera is WebAssembly and comes with the app.
config.resolver.assetExts.push('wasm');

// The entry imports "#edition"; a build for another edition names the folder that holds its pack.
const edition = path.resolve(__dirname, process.env.APP_EDITION_DIR || 'resources', 'edition.ts');
// Measuring and checking bundles start from an entry of their own.
const entry = process.env.APP_ENTRY && path.resolve(__dirname, process.env.APP_ENTRY);

// Settings of the deployment are written into the code: code with others must not come out of the cache.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = createHash('sha256').update(JSON.stringify(settings.sort())).digest('hex');

const resolveRequest = config.resolver.resolveRequest;
config.resolver.resolveRequest = (context, name, platform) => {
  if (name === '#edition') return { type: 'sourceFile', filePath: edition };
  if (entry && /^(\.\/)?index(\.ts)?$/.test(name) && !context.originModulePath.includes('node_modules')) {
    return { type: 'sourceFile', filePath: entry };
  }
  return (resolveRequest ?? context.resolveRequest)(context, name, platform);
};

module.exports = config;
