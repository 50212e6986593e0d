const { createHash } = require('node:crypto');
const path = require('node:path');
const { getConfig } = require('expo/config');
const { getDefaultConfig } = require('expo/metro-config');
const { checkEdition, checkPhoneSettings, prepareCodeSettings, readEdition } = require('./config/buildSettings');

const config = getDefaultConfig(__dirname);

// The code reader for the browser's camera is a WebAssembly file.
config.resolver.assetExts.push('wasm');

// The entry imports "#edition".
const edition = path.join(readEdition().folder, 'edition.ts');
// Bundles for measurements and checks have their own entry.
const entry = process.env.APP_ENTRY && path.resolve(__dirname, process.env.APP_ENTRY);

prepareCodeSettings();

// The code contains the settings of the deployment. So after a change of settings, the cached code is out of date.
const { exp: appConfig } = getConfig(__dirname, { isPublicConfig: true, skipSDKVersionRequirement: true });
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = createHash('sha256')
  .update(JSON.stringify([appConfig, settings.sort()]))
  .digest('hex');

const resolveRequest = config.resolver.resolveRequest;
config.resolver.resolveRequest = (context, name, platform) => {
  if (name === '#edition') {
    if (platform !== 'web') {
      checkPhoneSettings();
      // The folder of a native project has its platform's name. A bundle with its own entry is not for that project.
      if (!entry) checkEdition(platform);
    }
    return { type: 'sourceFile', filePath: edition };
  }
  if (entry && /^(\.\/)?index(\.ts)?$/.test(name) && !context.originModulePath.includes('node_modules')) {
    return { type: 'sourceFile', filePath: entry };
  }
  return (resolveRequest ?? context.resolveRequest)(context, name, platform);
};

module.exports = config;
