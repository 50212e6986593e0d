const { createHash } = require('node:crypto');
const path = require('node:path');
const { getConfig } = require('expo/config');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// The code reader of the browser's camera is WebAssembly and comes with the app.
config.resolver.assetExts.push('wasm');

// The entry imports "#edition"; a build for another edition names the folder that holds its pack.
const edition = path.resolve(__dirname, process.env.APP_EDITION_DIR || 'resources', 'edition.ts');
// Measuring and checking bundles start from an entry of their own.
const entry = process.env.APP_ENTRY && path.resolve(__dirname, process.env.APP_ENTRY);

const { exp: appConfig } = getConfig(__dirname, { isPublicConfig: true, skipSDKVersionRequirement: true });

// Members' phones get no keys of the test servers and the problem reports. The bundler writes into the code what it
// finds here, whether the app uses it or not.
if (appConfig.extra.flavor.toLowerCase() === 'pro') {
  for (const name of Object.keys(process.env)) {
    if (/^EXPO_PUBLIC_(TEST|DEMO|REPORT)_/.test(name)) delete process.env[name];
  }
}

// Settings of the deployment are written into the code: code with others must not come out of the cache.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = createHash('sha256')
  .update(JSON.stringify([appConfig, settings.sort()]))
  .digest('hex');

const resolveRequest = config.resolver.resolveRequest;
config.resolver.resolveRequest = (context, name, platform) => {
  if (name === '#edition') return { type: 'sourceFile', filePath: edition };
  if (entry && /^(\.\/)?index(\.ts)?$/.test(name) && !context.originModulePath.includes('node_modules')) {
    return { type: 'sourceFile', filePath: entry };
  }
  return (resolveRequest ?? context.resolveRequest)(context, name, platform);
};

module.exports = config;
