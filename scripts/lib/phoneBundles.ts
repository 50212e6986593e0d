import { spawn } from 'node:child_process';
import { cpSync, existsSync, mkdirSync, readdirSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import path from 'node:path';

import { root } from './editions';
import { type Environment, runExpo } from './webBuild';

/** Settings of a deployment that a build cannot do without, as stand-ins. */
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

/** Bundles for both phones, from the entry that reaches every screen and every facility. */
export async function exportBundles(entry: string, target: string): Promise<void> {
  rmSync(target, { recursive: true, force: true });
  await runExpo(['export', '--platform', 'android', '--platform', 'ios', '--output-dir', target], { APP_ENTRY: entry });
}

/** Expo writes the native projects into the project itself, so a copy of what it reads stands in for it. */
async function generateProjects(folder: string): Promise<string> {
  const copy = path.join(folder, 'project');
  rmSync(copy, { recursive: true, force: true });
  mkdirSync(copy, { recursive: true });
  for (const name of [
    'app.config.ts',
    'babel.config.js',
    'index.ts',
    'metro.config.js',
    'package.json',
    'resources',
    'src',
    'tsconfig.json',
  ]) {
    cpSync(path.join(root, name), path.join(copy, name), { recursive: true });
  }
  symlinkSync(path.join(root, 'node_modules'), path.join(copy, 'node_modules'));
  const settings = placeholderSettings(folder);
  await new Promise<void>((resolve, reject) => {
    const args = ['prebuild', '--no-install', '--clean', '--platform', 'all'];
    const child = spawn(process.execPath, [path.join(root, 'node_modules', 'expo', 'bin', 'cli'), ...args], {
      cwd: copy,
      env: { ...process.env, ...settings, CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', EXPO_NO_GIT_STATUS: '1' },
      stdio: ['ignore', 'pipe', 'pipe'],
    });
    let output = '';
    child.stdout.on('data', (chunk) => (output += chunk));
    child.stderr.on('data', (chunk) => (output += chunk));
    child.on('exit', (code) => (code === 0 ? resolve() : reject(new Error(output.slice(-4000)))));
  });
  return copy;
}

/** Each asks the member for something; without its text the app would be refused or end at once. */
const wanted: [file: string, ...texts: string[]][] = [
  [
    'ios/Pelorin/Info.plist',
    'NSCameraUsageDescription',
    'NSLocationWhenInUseUsageDescription',
    'NSPhotoLibraryUsageDescription',
    'NSPhotoLibraryAddUsageDescription',
    '<string>pelorin</string>',
  ],
  [
    'android/app/src/main/AndroidManifest.xml',
    'android.permission.CAMERA',
    'android.permission.ACCESS_FINE_LOCATION',
    'android.permission.POST_NOTIFICATIONS',
    'android:scheme="pelorin"',
    'android:dataExtractionRules="@xml/nothing_leaves_the_phone"',
  ],
];

/** What members would be asked for, or told, without any use. */
const unwanted: [file: string, ...patterns: RegExp[]][] = [
  [
    'ios/Pelorin/Info.plist',
    /NSMicrophoneUsageDescription/,
    /NSFaceIDUsageDescription/,
    /AutoInitEnabled<\/key>\s*<true/,
  ],
  [
    'android/app/src/main/AndroidManifest.xml',
    /SYSTEM_ALERT_WINDOW"(?! tools:node="remove")/,
    /WRITE_SETTINGS"(?! tools:node="remove")/,
    /AutoInitEnabled" android:value="true"/,
  ],
];

const everything = 'tests/facilities/index.tsx';

/** A bundle holds only what its entry reaches, so a facility left out there would go unchecked. */
function forgottenFacilities(): string[] {
  const entry = readFileSync(path.join(root, everything), 'utf8');
  const files = readdirSync(path.join(root, 'src', 'platform'));
  return files
    .filter((name) => name.endsWith('.types.ts'))
    .map((name) => name.replace('.types.ts', ''))
    .filter((name) => files.includes(`${name}.ts`) || files.includes(`${name}.tsx`))
    .filter((name) => !entry.includes(`'#/platform/${name}'`));
}

/** Generates the native projects and reads from them what the phones will ask members for. */
export async function checkProjects(folder: string): Promise<void> {
  const project = await generateProjects(folder);
  const read = (file: string) => {
    const full = path.join(project, file);
    return existsSync(full) ? readFileSync(full, 'utf8') : '';
  };
  const faults = [
    ...wanted.flatMap(([file, ...texts]) =>
      texts.filter((text) => !read(file).includes(text)).map((text) => `${file} lacks ${text}`),
    ),
    ...unwanted.flatMap(([file, ...patterns]) =>
      patterns.filter((pattern) => pattern.test(read(file))).map((pattern) => `${file} holds ${pattern.source}`),
    ),
  ];
  rmSync(project, { recursive: true, force: true });
  if (faults.length) throw new Error(faults.join('\n'));
}

export async function phoneBundles(): Promise<string> {
  const forgotten = forgottenFacilities();
  if (forgotten.length) throw new Error(`${everything} does not import: ${forgotten.join(', ')}`);
  const folder = path.join(root, '.cache', 'phones');
  mkdirSync(folder, { recursive: true });
  await exportBundles(everything, path.join(folder, 'bundles'));
  await checkProjects(folder);
  return '';
}
