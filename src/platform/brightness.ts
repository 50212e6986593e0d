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
    // On Android the app's own window gives its brightness up; iOS has only the phone's.
    if (Platform.OS === 'android') await ExpoBrightness.restoreSystemBrightnessAsync();
    else await ExpoBrightness.setBrightnessAsync(earlier);
  }
}

/** One change after the other; a phone that refuses shows its code in the brightness that it has. */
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
