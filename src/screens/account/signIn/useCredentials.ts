import { useRef, useState } from 'react';

import type { EmailTextInputHandle } from '#/uikit/fields/EmailTextInput';
import type { PasswordTextInputHandle } from '#/uikit/fields/PasswordTextInput';
import type { ValidationResult } from '#/uikit/fields/useFieldWarning';

/** The two fields of a sign-in form, with what was last found wrong in them. */
export function useCredentials() {
  const email = useRef<EmailTextInputHandle>(null);
  const password = useRef<PasswordTextInputHandle>(null);
  const [results, setResults] = useState<{ email?: ValidationResult; password?: ValidationResult }>({});
  return {
    email,
    password,
    results,
    /** As typed, to take it along to another screen. */
    typedEmail: () => email.current?.value ?? '',

    /** What to send, or nothing when a field needs another look. A field that is not on the screen is no hindrance. */
    check(): { email: string; password: string } | undefined {
      const found = { email: email.current?.validate(), password: password.current?.validate() };
      setResults(found);
      if (found.email?.valid === false || found.password?.valid === false) return undefined;
      return { email: email.current?.value.trim() ?? '', password: password.current?.value.trim() ?? '' };
    },
  };
}
