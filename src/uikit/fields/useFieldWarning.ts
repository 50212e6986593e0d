import { useEffect, useRef, useState } from 'react';

import { Timer } from '#/core/timer';
import type { LocaleKey } from '#/resource/locales/locales';

const BUBBLE_TIME = 3000;

/** What a sign-in field answers when it is checked. */
export interface ValidationResult {
  /** "Valid" or nothing, or the key of the text that tells what is wrong. */
  msg: LocaleKey | 'Valid' | '';
  valid: boolean;
}

interface Warning {
  /** Its icon stays until something else is typed. */
  key?: LocaleKey;
  isBubbleShown: boolean;
}

/** The warning of a sign-in field. `validator` is its last answer: each new one that is not valid is told. */
export function useFieldWarning(validator: ValidationResult | undefined, hasBubble = true) {
  const [warning, setWarning] = useState<Warning>({ isBubbleShown: false });
  const timers = useRef({}).current;

  const tell = ({ valid, msg }: ValidationResult) => {
    if (valid || msg === '' || msg === 'Valid') return;
    setWarning({ key: msg, isBubbleShown: hasBubble });
    const hide = () => setWarning((shown) => ({ ...shown, isBubbleShown: false }));
    Timer.setTimeout(timers, 'delayHidePopup', hide, BUBBLE_TIME);
  };
  useEffect(() => {
    if (validator) tell(validator);
    // eslint-disable-next-line react-hooks/exhaustive-deps -- a result is told once, when it comes
  }, [validator]);
  useEffect(() => () => Timer.clearTimeout(timers), [timers]);

  /**
   * Typing clears the warning. As long as it would hold for the new text too, it comes back now and then until the
   * screen has checked again.
   */
  const retype = ({ msg }: ValidationResult) => {
    setWarning({ isBubbleShown: false });
    if (validator?.msg === msg && !Timer.timeoutExists(timers, 'delayHidePopup')) tell(validator);
  };
  const repeat = () => warning.key && tell({ valid: false, msg: warning.key });
  return { ...warning, repeat, retype };
}
