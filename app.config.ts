import { mkdirSync, writeFileSync } from 'node:fs';
import path from 'node:path';

import type { ExpoConfig } from 'expo/config';
import { AndroidConfig, withAndroidManifest, withDangerousMod } from 'expo/config-plugins';

// The phone shows these texts when it asks for a permission. Each one says what the permission is for.
const asks = {
  camera: 'お店のQRコードを読み取るため、また写真を撮影するためにカメラを使用します。',
  photos: 'プロフィール写真や問い合わせに添付する写真を選ぶために使用します。',
  savePhotos: '撮影した写真を保存するために使用します。',
  location: 'お近くの店舗をご案内するために位置情報を使用します。',
  tracking: 'Facebookアカウントでのログインにのみ使用し、広告には利用しません。',
};

const setting = (name: string, fallback: string) => process.env[name] || fallback;

const name = setting('APP_NAME', 'Pelorin');
const scheme = name.toLowerCase();
const bundle = setting('APP_BUNDLE_ID', `com.example.${scheme}`);

const config: ExpoConfig = {
  name,
  slug: scheme,
  scheme,
  version: '1.0.0',
  orientation: 'portrait',
  userInterfaceStyle: 'light',
  icon: './resources/images/app_icon.png',
  platforms: ['ios', 'android', 'web'],
  web: { bundler: 'metro', output: 'single' },
  extra: {
    flavor: setting('APP_FLAVOR', 'pro'),
    buildNumber: setting('APP_BUILD_NUMBER', '1'),
    lineChannelId: setting('LINE_CHANNEL_ID', ''),
  },
  ios: {
    bundleIdentifier: bundle,
    buildNumber: setting('APP_BUILD_NUMBER', '1'),
    supportsTablet: false,
    usesAppleSignIn: true,
    // The app only uses standard encryption, for connections and booking links.
    config: { usesNonExemptEncryption: false },
    googleServicesFile: setting('GOOGLE_SERVICES_PLIST', './GoogleService-Info.plist'),
    infoPlist: {
      // Includes the app's own scheme, because contents and messages link to pages of the app.
      LSApplicationQueriesSchemes: [scheme, 'comgooglemaps', 'lineauth2', 'fbapi', 'tel', 'telprompt', 'mailto'],
    },
  },
  android: {
    package: bundle,
    versionCode: Number(setting('APP_BUILD_NUMBER', '1')),
    googleServicesFile: setting('GOOGLE_SERVICES_JSON', './google-services.json'),
    permissions: ['android.permission.POST_NOTIFICATIONS'],
    // The project's template and some libraries request these, but the app does not need them. Members choose photos in
    // the system's own picker, which needs no permission.
    blockedPermissions: [
      'android.permission.SYSTEM_ALERT_WINDOW',
      'android.permission.WRITE_SETTINGS',
      'android.permission.READ_MEDIA_IMAGES',
      'android.permission.READ_MEDIA_VISUAL_USER_SELECTED',
      'android.permission.ACCESS_ADSERVICES_AD_ID',
      'com.google.android.gms.permission.AD_ID',
    ],
    allowBackup: false,
  },
  plugins: [
    [
      'expo-build-properties',
      {
        ios: { useFrameworks: 'static' },
        android: {
          minSdkVersion: 24,
          // Without these, Android says that no app can open such a link.
          manifestQueries: {
            intent: ['https', 'http', 'mailto', 'tel', 'geo'].map((linkScheme) => ({
              action: 'VIEW',
              data: { scheme: linkScheme },
            })),
          },
        },
      },
    ],
    ['expo-splash-screen', { backgroundColor: '#FFFFFF', image: './resources/images/app_icon.png', imageWidth: 160 }],
    ['expo-camera', { cameraPermission: asks.camera, microphonePermission: false, recordAudioAndroid: false }],
    [
      'expo-image-picker',
      { photosPermission: asks.photos, cameraPermission: asks.camera, microphonePermission: false },
    ],
    [
      'expo-media-library',
      { photosPermission: asks.photos, savePhotosPermission: asks.savePhotos, granularPermissions: [] },
    ],
    [
      'expo-location',
      {
        locationWhenInUsePermission: asks.location,
        locationAlwaysPermission: false,
        locationAlwaysAndWhenInUsePermission: false,
        motionUsagePermission: false,
      },
    ],
    [
      'expo-notifications',
      { icon: './resources/images/ic_notification.png', color: '#BF0200', defaultChannel: 'Default' },
    ],
    ['expo-secure-store', { faceIDPermission: false, configureAndroidBackup: false }],
    'expo-sqlite',
    'expo-video',
    'expo-font',
    'expo-asset',
    'expo-apple-authentication',
    [
      'react-native-maps',
      {
        androidGoogleMapsApiKey: setting('GOOGLE_MAPS_ANDROID_KEY', 'unset'),
        iosGoogleMapsApiKey: setting('GOOGLE_MAPS_IOS_KEY', 'unset'),
      },
    ],
    // Its Swift packages cannot be linked into static frameworks.
    ['@react-native-firebase/app', { ios: { disableSPM: true } }],
    // Without this, it collects the advertising id of members who allow tracking. They only do that to sign in with
    // Facebook.
    ['@react-native-firebase/analytics', { ios: { withoutAdIdSupport: true } }],
    ['expo-tracking-transparency', { userTrackingPermission: asks.tracking }],
    '@react-native-firebase/messaging',
    '@react-native-firebase/crashlytics',
    '@xmartlabs/react-native-line',
    [
      '@react-native-google-signin/google-signin',
      { iosUrlScheme: setting('GOOGLE_IOS_URL_SCHEME', 'com.googleusercontent.apps.unset') },
    ],
    [
      'react-native-fbsdk-next',
      {
        appID: setting('FACEBOOK_APP_ID', '0'),
        clientToken: setting('FACEBOOK_CLIENT_TOKEN', 'unset'),
        displayName: name,
        scheme: `fb${setting('FACEBOOK_APP_ID', '0')}`,
        // The sign-in starts the SDK when a member chooses Facebook.
        isAutoInitEnabled: false,
        autoLogAppEventsEnabled: false,
        advertiserIDCollectionEnabled: false,
      },
    ],
  ],
};

/**
 * Keeps the stored data of this app and of the earlier app out of backups and transfers, because it contains
 * credentials and state that belong to one phone only. Since Android 12, a move to another phone copies the data even
 * if `allowBackup` is false.
 */
function keepOnPhone(given: ExpoConfig): ExpoConfig {
  const rulesName = 'nothing_leaves_the_phone';
  const domains = ['root', 'file', 'database', 'sharedpref', 'external'];
  const excluded = domains.map((domain) => `<exclude domain="${domain}" path="." />`).join('');
  const rules = `<data-extraction-rules><cloud-backup>${excluded}</cloud-backup><device-transfer>${excluded}</device-transfer></data-extraction-rules>`;
  const withRules = withDangerousMod(given, [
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
}

/** The messaging library also sets a default channel, an empty one. The build fails if there are two values. */
function keepNotificationChannel(given: ExpoConfig): ExpoConfig {
  return withAndroidManifest(given, (project) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(project.modResults);
    const channel = application['meta-data']?.find(({ $ }) =>
      $['android:name'].endsWith('default_notification_channel_id'),
    );
    if (channel) Object.assign(channel.$, { 'tools:replace': 'android:value' });
    return project;
  });
}

export default keepNotificationChannel(keepOnPhone(config));
