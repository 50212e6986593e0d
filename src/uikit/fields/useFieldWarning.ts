import { useEffect, useRef, useState } from 'react';

import { Timer } from '#/core/timer';
import { useEffectEvent } from '#/platform/useEffectEvent';
import type { LocaleKey } from '#/resource/locales/locales';

const BUBBLE_TIME = 3000;

/** The result of the check of a sign-in field. */
export interface ValidationResult {
  /** "Valid", nothing, or the key of the text that says what is wrong. */
  msg: LocaleKey | 'Valid' | '';
  valid: boolean;
}

interface Warning {
  /** Key of the warning's text. The warning icon stays until the member types something else. */
  key?: LocaleKey;
  isBubbleShown: boolean;
}

/** The warning of a sign-in field. Each new `validator` that is not valid is shown. */
export function useFieldWarning(validator: ValidationResult | undefined, hasBubble = true) {
  const [warning, setWarning] = useState<Warning>({ isBubbleShown: false });
  const timers = useRef({}).current;

  const warn = ({ valid, msg }: ValidationResult) => {
    if (valid || msg === '' || msg === 'Valid') return;
    setWarning({ key: msg, isBubbleShown: hasBubble });
    const hide = () => setWarning((shown) => ({ ...shown, isBubbleShown: false }));
    Timer.setTimeout(timers, 'delayHidePopup', hide, BUBBLE_TIME);
  };
  const showResult = useEffectEvent(warn);
  useEffect(() => {
    if (validator) showResult(validator);
  }, [validator]);
  useEffect(() => () => Timer.clearTimeout(timers), [timers]);

  /**
   * Typing clears the warning. If the new text has the same mistake, the warning returns, but no sooner than three
   * seconds after the last one.
   */
  const retype = ({ msg }: ValidationResult) => {
    setWarning({ isBubbleShown: false });
    if (validator?.msg === msg && !Timer.timeoutExists(timers, 'delayHidePopup')) warn(validator);
  };
  const repeat = () => warning.key && warn({ valid: false, msg: warning.key });
  return { ...warning, repeat, retype };
}
