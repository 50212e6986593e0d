/*
 * Adds a block of Gradle code to the Android app's build file while the native project is
 * generated. Gradle evaluates the block later, so the keystore's variables must be set when the
 * app is built.
 */
import { CodeGenerator, type ConfigPlugin, withAppBuildGradle } from 'expo/config-plugins';

/**
 * `?:` takes the keystore's password if the key has none of its own.
 */
const additions = `\
// Otherwise, each start would unpack 16 MB of fonts.
android.androidResources.noCompress.add('ttf')

// Without a keystore, releases are signed with the debug key, which Google Play refuses.
if (System.getenv('ANDROID_KEYSTORE')) {
    android {
        signingConfigs {
            release {
                storeFile file(System.getenv('ANDROID_KEYSTORE'))
                storePassword System.getenv('ANDROID_KEYSTORE_PASSWORD')
                keyAlias System.getenv('ANDROID_KEY_ALIAS')
                keyPassword System.getenv('ANDROID_KEY_PASSWORD') ?: System.getenv('ANDROID_KEYSTORE_PASSWORD')
            }
        }
        buildTypes {
            release {
                signingConfig signingConfigs.release
            }
        }
    }
}`;

/** Packs the fonts, and signs releases. The build reads the passwords itself, so that they are written nowhere. */
const androidBuild: ConfigPlugin = (config) =>
  withAppBuildGradle(config, ({ modResults, ...project }) => {
    // The tag marks the block, so that generating again replaces it instead of adding a second.
    // Offset 0 puts it above the `dependencies` line.
    const { contents } = CodeGenerator.mergeContents({
      src: modResults.contents,
      newSrc: additions,
      tag: 'fonts-and-signing',
      anchor: /^dependencies \{/,
      offset: 0,
      comment: '//',
    });
    return { ...project, modResults: { ...modResults, contents } };
  });

export default androidBuild;
