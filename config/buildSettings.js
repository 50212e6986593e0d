/*
 * What a build is told: its environment variables, and its edition. `app.config.ts`, `metro.config.js` and the scripts
 * read both here. Node runs this file as it stands, so it is plain JavaScript.
 */
const { existsSync, readFileSync, writeFileSync } = require('node:fs');
const path = require('node:path');
const pelorin = require('../resources/phone.json');

const root = path.resolve(__dirname, '..');

/** The value of an environment variable. Build services pass an empty one for a secret that is not set. */
const setting = (name) => process.env[name]?.trim() || undefined;

/** The app begins with the servers of the same name. */
const flavors = ['dev', 'staging', 'demo', 'pro'];

function readFlavor() {
  const flavor = (setting('APP_FLAVOR') ?? 'pro').toLowerCase();
  if (flavors.includes(flavor)) return flavor;
  throw new Error(`APP_FLAVOR is "${flavor}", which is none of ${flavors.join(', ')}. The app for members is "pro".`);
}

/** The edition's folder, and what phones show of it outside the app: its `phone.json`. */
function readEdition() {
  const folder = path.resolve(root, setting('APP_EDITION_DIR') ?? 'resources');
  const file = path.join(folder, 'phone.json');
  if (!existsSync(file)) throw new Error(`The edition lacks ${path.relative(root, file)}. Copy the one in resources/.`);
  /** @type {typeof pelorin} */
  const phone = JSON.parse(readFileSync(file, 'utf8'));
  const missing = Object.keys(pelorin).filter((key) => !phone[key]);
  if (missing.length)
    throw new Error(`${path.relative(root, file)} lacks ${missing.join(', ')}. See the one in resources/.`);
  const scheme = phone.name.toLowerCase();
  if (!/^[a-z][a-z\d+.-]*$/.test(scheme)) {
    throw new Error(
      `The app's links begin with the edition's name, and "${phone.name}" has letters that a link cannot begin with. ` +
        'Use a to z, then also digits, "+", "-" and ".". What members read under the icon is "label".',
    );
  }
  const pictureAt = (place) => `./${path.relative(root, path.join(folder, place))}`;
  return {
    ...phone,
    folder,
    scheme,
    icon: pictureAt(phone.icon),
    androidIcon: pictureAt(phone.androidIcon),
    splashIcon: pictureAt(phone.splashIcon),
    notificationIcon: pictureAt(phone.notificationIcon),
  };
}

const editionOf = (project) => path.resolve(root, project, 'edition.txt');
const chosenEdition = () => path.relative(root, readEdition().folder);

/** Notes in a generated native project which edition it is for. */
const rememberEdition = (project) => writeFileSync(editionOf(project), chosenEdition());

/** Throws if the native project is for another edition: the app would be one chain outside and another inside. */
function checkEdition(project) {
  if (!existsSync(editionOf(project))) return;
  const generated = readFileSync(editionOf(project), 'utf8');
  if (generated === chosenEdition()) return;
  throw new Error(
    `The native project in ${project}/ is for the edition in ${generated}/, but this bundle is for ${chosenEdition()}/. ` +
      `Set APP_EDITION_DIR=${generated}, or generate the project again with "npx expo prebuild --clean".`,
  );
}

/**
 * Prepares the variables that the bundler writes into the code. It writes all of them, whether the app uses them or
 * not, and members' phones must not get the keys of the test servers and of the problem reports, nor the address of a
 * developer's machine, which `.env.local` may still hold.
 */
function prepareCodeSettings() {
  const isForMembers = readFlavor() === 'pro';
  const unwanted = ['TEST', 'DEMO', 'REPORT', 'CHAT', ...(setting('EXPO_PUBLIC_API_ORIGIN') ? ['PREVIEW'] : [])];
  for (const name of Object.keys(process.env).filter((one) => one.startsWith('EXPO_PUBLIC_'))) {
    const value = setting(name);
    if (value === undefined || (isForMembers && unwanted.includes(name.split('_')[2]))) delete process.env[name];
    // The app appends paths that begin with a slash.
    else if (/_(ORIGIN|HOST|MAPS)$/.test(name)) process.env[name] = value.replace(/\/+$/, '');
  }
}

/** Throws if a phone app for members would have no platform. */
function checkPhoneSettings() {
  const hasOrigin = setting('EXPO_PUBLIC_API_ORIGIN') !== undefined;
  // Without an origin, the app asks the local platform.
  const isLocal = !hasOrigin && setting('EXPO_PUBLIC_PREVIEW_ORIGIN') !== undefined;
  if (readFlavor() !== 'pro' || isLocal) return;
  if (!hasOrigin || !setting('EXPO_PUBLIC_API_KEY')) {
    throw new Error(
      'The app for members needs a platform: set EXPO_PUBLIC_API_ORIGIN and EXPO_PUBLIC_API_KEY. To try it with the ' +
        'platform of "npm start", set only EXPO_PUBLIC_PREVIEW_ORIGIN. README.md explains the settings.',
    );
  }
  if (!setting('EXPO_PUBLIC_MAIL_DOMAIN')) {
    console.warn('EXPO_PUBLIC_MAIL_DOMAIN is not set, so the app tells members to allow mails from a wrong domain.');
  }
}

module.exports = {
  checkEdition,
  checkPhoneSettings,
  prepareCodeSettings,
  readEdition,
  readFlavor,
  rememberEdition,
  setting,
};
