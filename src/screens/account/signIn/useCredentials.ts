import { useRef, useState } from 'react';

import type { EmailTextInputHandle } from '#/uikit/fields/EmailTextInput';
import type { PasswordTextInputHandle } from '#/uikit/fields/PasswordTextInput';
import type { ValidationResult } from '#/uikit/fields/useFieldWarning';

/** The two fields of a sign-in form, with the results of their last validation. */
export function useCredentials() {
  const email = useRef<EmailTextInputHandle>(null);
  const password = useRef<PasswordTextInputHandle>(null);
  const [results, setResults] = useState<{ email?: ValidationResult; password?: ValidationResult }>({});
  return {
    email,
    password,
    results,
    /** The address as typed, for the next screen. */
    typedEmail: () => email.current?.value ?? '',

    /** Returns what to send, or undefined if a field is invalid. A field that is not on the screen counts as valid. */
    check(): { email: string; password: string } | undefined {
      const found = { email: email.current?.validate(), password: password.current?.validate() };
      setResults(found);
      if (found.email?.valid === false || found.password?.valid === false) return undefined;
      return { email: email.current?.value.trim() ?? '', password: password.current?.value.trim() ?? '' };
    },
  };
}
