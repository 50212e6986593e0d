/*
 * Edits the source of Android's `MainActivity` as text: a check in `onCreate`, an `onNewIntent`
 * method, and the import that both need. The inserted code is Kotlin.
 */
import { AndroidConfig, CodeGenerator, type ConfigPlugin, withMainActivity } from 'expo/config-plugins';

const inOnCreate = `\
    // From the recent apps, Android starts an ended app with the link or notification of an earlier start. The app has
    // followed it then, and a store's link would book another visit.
    if (savedInstanceState != null || (intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0) {
      intent = Intent(Intent.ACTION_MAIN)
    }`;

const inClass = `\
  override fun onNewIntent(intent: Intent) {
    // If Android had ended the app, its code is not running yet. It asks for this link or notification later.
    setIntent(intent)
    super.onNewIntent(intent)
  }
`;

/** Makes Android hand each link and each tapped notification to the app once. */
const followLinksOnce: ConfigPlugin = (config) =>
  withMainActivity(config, (project) => {
    const { modResults } = project;
    // Writes its result back to `modResults`, so the next insertion builds on it.
    const insert = (tag: string, newSrc: string, anchor: RegExp, offset: number) => {
      const merged = CodeGenerator.mergeContents({
        src: modResults.contents,
        newSrc,
        tag,
        anchor,
        offset,
        comment: '//',
      });
      modResults.contents = merged.contents;
    };
    // Offset 0 puts the check above `super.onCreate`, so the old intent is replaced before the
    // superclass starts. Offset 1 puts the method below the line that opens the class.
    insert('forget-followed-links', inOnCreate, /super\.onCreate\(/, 0);
    insert('keep-new-links', inClass, /class MainActivity/, 1);
    // `false` means that the file is not Java.
    modResults.contents = AndroidConfig.CodeMod.addImports(modResults.contents, ['android.content.Intent'], false);
    return project;
  });

export default followLinksOnce;
