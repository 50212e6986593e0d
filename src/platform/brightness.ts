import * as ExpoBrightness from 'expo-brightness';
import { Platform } from 'react-native';

import type { Brightness } from './brightness.types';

let users = 0;
let before: number | undefined;
let last: Promise<void> = Promise.resolve();

async function apply(): Promise<void> {
  if (users > 0 && before === undefined) {
    before = await ExpoBrightness.getBrightnessAsync();
    await ExpoBrightness.setBrightnessAsync(1);
  } else if (users === 0 && before !== undefined) {
    const earlier = before;
    before = undefined;
    // On Android, only the app's own window was brighter, and this ends it. On iOS, the whole phone was.
    if (Platform.OS === 'android') await ExpoBrightness.restoreSystemBrightnessAsync();
    else await ExpoBrightness.setBrightnessAsync(earlier);
  }
}

/** Runs the changes one after the other. If the phone refuses, the member's code is shown in the current brightness. */
function update(): void {
  last = last.then(apply).catch(() => undefined);
}

export const brightness: Brightness = {
  maximise() {
    users += 1;
    update();
    let held = true;
    return () => {
      if (!held) return;
      held = false;
      users -= 1;
      update();
    };
  },
};
