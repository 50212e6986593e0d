import { mkdirSync, writeFileSync } from 'node:fs';
import path from 'node:path';

import { AndroidConfig, type ConfigPlugin, withAndroidManifest, withDangerousMod } from 'expo/config-plugins';

const rulesName = 'nothing_leaves_the_phone';
const domains = ['root', 'file', 'database', 'sharedpref', 'external'];
const excluded = domains.map((domain) => `<exclude domain="${domain}" path="." />`).join('');
const rules = `<data-extraction-rules><cloud-backup>${excluded}</cloud-backup><device-transfer>${excluded}</device-transfer></data-extraction-rules>`;

/**
 * Keeps the stored data of this app and of the earlier app out of backups and transfers, because it contains
 * credentials and state that belong to one phone only. Since Android 12, a move to another phone copies the data even
 * if `allowBackup` is false.
 */
const keepOnPhone: ConfigPlugin = (config) => {
  const withRules = withDangerousMod(config, [
    'android',
    (project) => {
      const folder = path.join(project.modRequest.platformProjectRoot, 'app/src/main/res/xml');
      mkdirSync(folder, { recursive: true });
      writeFileSync(path.join(folder, `${rulesName}.xml`), rules);
      return project;
    },
  ]);
  return withAndroidManifest(withRules, (project) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(project.modResults);
    Object.assign(application.$, { 'android:dataExtractionRules': `@xml/${rulesName}` });
    return project;
  });
};

export default keepOnPhone;
