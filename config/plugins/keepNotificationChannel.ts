import { AndroidConfig, type ConfigPlugin, withAndroidManifest } from 'expo/config-plugins';

/** The messaging library also sets a default channel, an empty one. The build fails if there are two values. */
const keepNotificationChannel: ConfigPlugin = (config) =>
  withAndroidManifest(config, (project) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(project.modResults);
    const channel = application['meta-data']?.find(({ $ }) =>
      $['android:name'].endsWith('default_notification_channel_id'),
    );
    if (channel) Object.assign(channel.$, { 'tools:replace': 'android:value' });
    return project;
  });

export default keepNotificationChannel;
