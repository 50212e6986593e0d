import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';

import type { Environment } from './webBuild';

const forMembers = ['API_ORIGIN', 'API_KEY', 'MAIL_DOMAIN'];
/** What belongs to test servers, problem reports and the machines of developers. */
const forTests = [
  'PREVIEW_ORIGIN',
  'TEST_ORIGIN',
  'TEST_AUTH_TOKEN',
  'TEST_API_KEY',
  'TEST_APPOINTMENT_KEY',
  'TEST_GOOGLE_CLIENT_ID',
  'TEST_GOOGLE_WEB_CLIENT_ID',
  'DEMO_ORIGIN',
  'REPORT_TOKEN',
  'REPORT_CHANNEL',
  'CHAT_FILE_ORIGIN',
  'CHAT_MESSAGE_ORIGIN',
];

const value = (name: string) => `planted-${name}`;

/** Deployment settings for a build without a flavour. `checkSettings` looks for their values in its bundles. */
export const plantedSettings: Environment = {
  APP_FLAVOR: '',
  ...Object.fromEntries([...forMembers, ...forTests].map((name) => [`EXPO_PUBLIC_${name}`, value(name)])),
};

/** Throws if the bundles for members contain settings of `forTests`, or lack the members' own. */
export function checkSettings(bundles: string): void {
  const scripts = path.join(bundles, '_expo', 'static', 'js');
  const files = readdirSync(scripts, { recursive: true, encoding: 'utf8' }).filter((name) => path.extname(name));
  const faults = files.flatMap((file) => {
    const content = readFileSync(path.join(scripts, file));
    const holds = (name: string) => content.includes(value(name));
    return [
      ...forMembers.filter((name) => !holds(name)).map((name) => `${file} lacks EXPO_PUBLIC_${name}`),
      ...forTests.filter(holds).map((name) => `${file} holds EXPO_PUBLIC_${name}`),
    ];
  });
  if (faults.length) throw new Error(`A build for members got the wrong settings:\n${faults.join('\n')}`);
}
