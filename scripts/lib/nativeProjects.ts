import { execFile } from 'node:child_process';
import { cpSync, existsSync, mkdirSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { promisify } from 'node:util';

import phone from '../../resources/phone.json';
import { root } from './editions';
import { type Element, mergeManifests, parseManifest } from './manifests';
import { program } from './program';
import type { Environment } from './webBuild';

/** Placeholders for the deployment settings that a build needs. */
function placeholderSettings(folder: string): Environment {
  const android = path.join(folder, 'google-services.json');
  const ios = path.join(folder, 'GoogleService-Info.plist');
  const bundle = 'com.example.pelorin';
  const client = {
    client_info: { mobilesdk_app_id: '1:1:android:1', android_client_info: { package_name: bundle } },
    api_key: [{ current_key: 'placeholder' }],
  };
  writeFileSync(
    android,
    JSON.stringify({ project_info: { project_number: '1', project_id: 'placeholder' }, client: [client] }),
  );
  writeFileSync(
    ios,
    `<?xml version="1.0" encoding="UTF-8"?><plist version="1.0"><dict><key>BUNDLE_ID</key><string>${bundle}</string>` +
      '<key>REVERSED_CLIENT_ID</key><string>com.googleusercontent.apps.placeholder</string></dict></plist>',
  );
  return { GOOGLE_SERVICES_JSON: android, GOOGLE_SERVICES_PLIST: ios };
}

/**
 * Generates both native projects. `warnings` is what Expo complained about. Expo writes into the project's folder, so
 * it gets a copy of the files that it reads.
 */
async function generateProjects(folder: string): Promise<{ project: string; warnings: string }> {
  const project = path.join(folder, 'project');
  rmSync(project, { recursive: true, force: true });
  mkdirSync(project, { recursive: true });
  for (const name of [
    'app.config.ts',
    'babel.config.js',
    'config',
    'index.ts',
    'metro.config.js',
    'package.json',
    'resources',
    'src',
    'tsconfig.json',
  ]) {
    cpSync(path.join(root, name), path.join(project, name), { recursive: true });
  }
  symlinkSync(path.join(root, 'node_modules'), path.join(project, 'node_modules'));
  const expo = path.join(root, 'node_modules', 'expo', 'bin', 'cli');
  const { stderr } = await promisify(execFile)(
    process.execPath,
    [expo, 'prebuild', '--no-install', '--clean', '--platform', 'all'],
    {
      cwd: project,
      env: {
        ...process.env,
        ...placeholderSettings(folder),
        CI: '1',
        EXPO_OFFLINE: '1',
        EXPO_NO_TELEMETRY: '1',
        EXPO_NO_GIT_STATUS: '1',
        NODE_NO_WARNINGS: '1',
      },
    },
  );
  return { project, warnings: stderr.trim() };
}

interface LinkedModules {
  modules: { projects: { sourceDir: string }[] }[];
}
interface LinkedLibraries {
  dependencies: { [name: string]: { platforms: { android?: { sourceDir: string } | null } } };
}

/** The manifests of the libraries that the Android build links. The build finds them with the same two commands. */
async function libraryManifests(): Promise<Element[]> {
  const ask = async (command: string) => {
    const args = [command, '--json', '--platform', 'android'];
    return JSON.parse(await program('expo/bin/autolinking', args, { NODE_NO_WARNINGS: '1' })) as unknown;
  };
  const { modules } = (await ask('resolve')) as LinkedModules;
  const { dependencies } = (await ask('react-native-config')) as LinkedLibraries;
  const folders = [
    ...modules.flatMap(({ projects }) => projects.map(({ sourceDir }) => sourceDir)),
    ...Object.values(dependencies).flatMap(({ platforms }) => platforms.android?.sourceDir ?? []),
  ];
  const files = [...new Set(folders)].map((folder) => path.join(folder, 'src', 'main', 'AndroidManifest.xml'));
  return Promise.all(files.filter(existsSync).map((file) => parseManifest(readFileSync(file, 'utf8'))));
}

/**
 * The SDKs of Facebook and Google ask for these permissions. The build downloads the SDKs, so their manifests are not
 * on this machine.
 */
const askedByKits = `<manifest>
  <uses-permission android:name="android.permission.ACCESS_ADSERVICES_AD_ID"/>
  <uses-permission android:name="com.google.android.gms.permission.AD_ID"/>
</manifest>`;

/** All permissions that the app asks for. The check fails if a library adds one. */
const asked = {
  ios: [
    'NSCameraUsageDescription',
    'NSLocationWhenInUseUsageDescription',
    'NSPhotoLibraryAddUsageDescription',
    'NSPhotoLibraryUsageDescription',
    'NSUserTrackingUsageDescription',
  ],
  android: [
    'android.permission.ACCESS_COARSE_LOCATION',
    'android.permission.ACCESS_FINE_LOCATION',
    'android.permission.ACCESS_NETWORK_STATE',
    'android.permission.ACCESS_WIFI_STATE',
    'android.permission.CAMERA',
    'android.permission.INTERNET',
    'android.permission.POST_NOTIFICATIONS',
    'android.permission.READ_EXTERNAL_STORAGE',
    'android.permission.RECEIVE_BOOT_COMPLETED',
    'android.permission.VIBRATE',
    'android.permission.WAKE_LOCK',
    'android.permission.WRITE_EXTERNAL_STORAGE',
  ],
};

const files = {
  podfile: 'ios/Podfile',
  plist: 'ios/Pelorin/Info.plist',
  manifest: 'android/app/src/main/AndroidManifest.xml',
  strings: 'android/app/src/main/res/values/strings.xml',
  colors: 'android/app/src/main/res/values/colors.xml',
  icon: 'android/app/src/main/res/mipmap-anydpi-v26/ic_launcher.xml',
  build: 'android/app/build.gradle',
  application: 'android/app/src/main/java/com/example/pelorin/MainApplication.kt',
  activity: 'android/app/src/main/java/com/example/pelorin/MainActivity.kt',
  picker: 'node_modules/expo-image-picker/ios/MediaHandler.swift',
};

const needed: [file: string, ...texts: string[]][] = [
  ['android/edition.txt', 'resources'],
  ['ios/edition.txt', 'resources'],
  [files.podfile, '$RNFirebaseDisableSPM = true', '$RNFirebaseAnalyticsWithoutAdIdSupport = true'],
  [
    files.plist,
    '<string>pelorin</string>',
    `<key>CFBundleDevelopmentRegion</key>\n    <string>${phone.language}</string>`,
    phone.askCamera,
    phone.askPhotos,
    phone.askSavePhotos,
    phone.askLocation,
    phone.askTracking,
    'ITSAppUsesNonExemptEncryption',
    // Without it, iOS 27 ends the app at its launch.
    'UIApplicationSceneManifest',
    'NotoSansJP_400Regular.ttf',
  ],
  [
    files.manifest,
    'android:scheme="pelorin"',
    'android:dataExtractionRules="@xml/nothing_leaves_the_phone"',
    'default_notification_icon" android:resource="@drawable/notification_icon"',
  ],
  [files.strings, 'name="expo_system_ui_user_interface_style" translatable="false">light<'],
  [files.colors, `"splashscreen_background">${phone.splashColor}<`, `"iconBackground">${phone.androidIconColor}<`],
  [files.icon, '<adaptive-icon'],
  [files.build, "System.getenv('ANDROID_KEYSTORE')"],
  [files.application, 'addCustomFont(this, "NotoSansJP-Regular"'],
  // Otherwise, a store's link books another visit when the app is opened from the recent apps.
  [files.activity, 'FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY', 'setIntent(intent)'],
  // From `patches/`. Asked in the other order, iOS 27.1 ends the app when a member picks a photo.
  [files.picker, 'if options.mediaTypes.contains(.livePhotos) && itemProvider.canLoadObject'],
];

/**
 * Finds switches that must stay off: Facebook's SDK may start only when a member signs in with it, and may not collect
 * anything.
 */
const kitAtWork = /(AutoInit|AutoLogAppEvents|AdvertiserIDCollection)Enabled(<\/key>\s*<true|" android:value="true")/;

function differences(phone: keyof typeof asked, found: string[]): string[] {
  const expected = asked[phone];
  return [
    ...expected.filter((name) => !found.includes(name)).map((name) => `The ${phone} app no longer asks for ${name}`),
    ...found.filter((name) => !expected.includes(name)).map((name) => `The ${phone} app asks for ${name}`),
  ];
}

/** Generates the native projects and checks them for faults that would stop a build, or that members would notice. */
export async function checkProjects(folder: string): Promise<void> {
  const { project, warnings } = await generateProjects(folder);
  const read = (file: string) => {
    const full = path.join(project, file);
    return existsSync(full) ? readFileSync(full, 'utf8') : '';
  };
  const { merged, conflicts } = mergeManifests(await parseManifest(read(files.manifest)), [
    ...(await libraryManifests()),
    await parseManifest(askedByKits),
  ]);
  const permissions = merged.children
    .filter(({ kind }) => kind.startsWith('uses-permission'))
    .map(({ attributes }) => attributes['android:name']!);
  const faults = [
    ...(warnings ? [`Expo warns: ${warnings}`] : []),
    ...conflicts.map((conflict) => `Android's build stops at two values: ${conflict}`),
    ...differences('android', permissions),
    ...differences('ios', read(files.plist).match(/NS\w+UsageDescription/g) ?? []),
    ...needed.flatMap(([file, ...texts]) =>
      texts.filter((text) => !read(file).includes(text)).map((text) => `${file} lacks ${text}`),
    ),
    ...[files.plist, files.manifest].flatMap((file) => {
      const switchedOn = kitAtWork.exec(read(file))?.[1];
      return switchedOn ? [`${file} turns on ${switchedOn}`] : [];
    }),
  ];
  rmSync(project, { recursive: true, force: true });
  if (faults.length) throw new Error(faults.join('\n'));
}
