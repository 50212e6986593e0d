import type { ExpoConfig } from 'expo/config';

import { readEdition, readFlavor, setting } from './config/buildSettings';
import type { FontFamily } from './src/resource/fontFiles';

// The same files as in `src/resource/fontFiles.web.ts`.
const notoSans = '@expo-google-fonts/noto-sans-jp';
const fonts: { [Family in FontFamily]: { path: string; weight: number } } = {
  'NotoSansJP-Regular': { path: `${notoSans}/400Regular/NotoSansJP_400Regular.ttf`, weight: 400 },
  'NotoSansJP-SemiBold': { path: `${notoSans}/600SemiBold/NotoSansJP_600SemiBold.ttf`, weight: 600 },
  'NotoSansJP-ExtraBold': { path: `${notoSans}/800ExtraBold/NotoSansJP_800ExtraBold.ttf`, weight: 800 },
  'Oswald-Bold': { path: '@expo-google-fonts/oswald/700Bold/Oswald_700Bold.ttf', weight: 700 },
};

const edition = readEdition();
const { scheme, icon } = edition;
const name = setting('APP_NAME') ?? edition.label;
const bundle = setting('APP_BUNDLE_ID') ?? `com.example.${scheme}`;
const buildNumber = setting('APP_BUILD_NUMBER') ?? '1';
const facebookAppId = setting('FACEBOOK_APP_ID') ?? '0';

const config: ExpoConfig = {
  name,
  slug: scheme,
  scheme,
  version: setting('APP_VERSION') ?? '1.0.0',
  orientation: 'portrait',
  userInterfaceStyle: 'light',
  icon,
  platforms: ['ios', 'android', 'web'],
  web: { bundler: 'metro', output: 'single' },
  extra: {
    flavor: readFlavor(),
    launchColor: edition.splashColor,
    buildNumber,
    lineChannelId: setting('LINE_CHANNEL_ID') ?? '',
  },
  ios: {
    bundleIdentifier: bundle,
    buildNumber,
    appleTeamId: setting('APPLE_TEAM_ID'),
    supportsTablet: false,
    usesAppleSignIn: true,
    // The app only uses standard encryption, for connections and booking links.
    config: { usesNonExemptEncryption: false },
    googleServicesFile: setting('GOOGLE_SERVICES_PLIST') ?? './GoogleService-Info.plist',
    infoPlist: {
      // The App Store names it as the app's language.
      CFBundleDevelopmentRegion: edition.language,
      // Includes the app's own scheme, because contents and messages link to pages of the app.
      LSApplicationQueriesSchemes: [scheme, 'comgooglemaps', 'lineauth2', 'fbapi', 'tel', 'telprompt', 'mailto'],
    },
  },
  android: {
    package: bundle,
    versionCode: Number(buildNumber),
    adaptiveIcon: { foregroundImage: edition.androidIcon, backgroundColor: edition.androidIconColor },
    googleServicesFile: setting('GOOGLE_SERVICES_JSON') ?? './google-services.json',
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
    // The first plugins are the last to change the projects, so these find what the libraries have written.
    './config/plugins/keepOnPhone',
    './config/plugins/keepNotificationChannel',
    './config/plugins/followLinksOnce',
    './config/plugins/androidBuild',
    './config/plugins/rememberEdition',
    [
      'expo-build-properties',
      {
        // Without scenes, iOS 27 ends apps at their launch.
        ios: { useFrameworks: 'static', enableSceneSupport: true },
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
    [
      'expo-splash-screen',
      {
        backgroundColor: edition.splashColor,
        image: edition.splashIcon,
        imageWidth: 160,
        // Android shows the middle two thirds of this, cut to a circle.
        android: { imageWidth: 288 },
      },
    ],
    ['expo-camera', { cameraPermission: edition.askCamera, microphonePermission: false, recordAudioAndroid: false }],
    [
      'expo-image-picker',
      { photosPermission: edition.askPhotos, cameraPermission: edition.askCamera, microphonePermission: false },
    ],
    [
      'expo-media-library',
      { photosPermission: edition.askPhotos, savePhotosPermission: edition.askSavePhotos, granularPermissions: [] },
    ],
    [
      'expo-location',
      {
        locationWhenInUsePermission: edition.askLocation,
        locationAlwaysPermission: false,
        locationAlwaysAndWhenInUsePermission: false,
        motionUsagePermission: false,
      },
    ],
    [
      'expo-notifications',
      { icon: edition.notificationIcon, color: edition.notificationColor, defaultChannel: 'Default' },
    ],
    ['expo-secure-store', { faceIDPermission: false, configureAndroidBackup: false }],
    'expo-sqlite',
    'expo-video',
    [
      'expo-font',
      {
        android: {
          // Otherwise, the name of the file would be the family.
          fonts: Object.entries(fonts).map(([fontFamily, font]) => ({ fontFamily, fontDefinitions: [font] })),
        },
        ios: { fonts: Object.values(fonts).map((font) => font.path) },
      },
    ],
    'expo-asset',
    'expo-apple-authentication',
    [
      'react-native-maps',
      {
        androidGoogleMapsApiKey: setting('GOOGLE_MAPS_ANDROID_KEY') ?? 'unset',
        iosGoogleMapsApiKey: setting('GOOGLE_MAPS_IOS_KEY') ?? 'unset',
      },
    ],
    // Its Swift packages cannot be linked into static frameworks.
    ['@react-native-firebase/app', { ios: { disableSPM: true } }],
    // Without this, it collects the advertising id of members who allow tracking. They only do that to sign in with
    // Facebook.
    ['@react-native-firebase/analytics', { ios: { withoutAdIdSupport: true } }],
    ['expo-tracking-transparency', { userTrackingPermission: edition.askTracking }],
    '@react-native-firebase/messaging',
    '@react-native-firebase/crashlytics',
    '@xmartlabs/react-native-line',
    [
      '@react-native-google-signin/google-signin',
      { iosUrlScheme: setting('GOOGLE_IOS_URL_SCHEME') ?? 'com.googleusercontent.apps.unset' },
    ],
    [
      'react-native-fbsdk-next',
      {
        appID: facebookAppId,
        clientToken: setting('FACEBOOK_CLIENT_TOKEN') ?? 'unset',
        displayName: name,
        scheme: `fb${facebookAppId}`,
        // The sign-in starts the SDK when a member chooses Facebook.
        isAutoInitEnabled: false,
        autoLogAppEventsEnabled: false,
        advertiserIDCollectionEnabled: false,
      },
    ],
  ],
};

export default config;
