const ATOM = '[^<>()[\\]\\\\.,;:\\s@"]+';
const EMAIL = new RegExp(
  `^(?:${ATOM}(?:\\.${ATOM})*|".+")@(?:\\[\\d{1,3}(?:\\.\\d{1,3}){3}\\]|(?:[a-zA-Z\\d-]+\\.)+[a-zA-Z]{2,})$`,
);

export function checkEmail(text: string): boolean {
  return EMAIL.test(text);
}

export interface PasswordRules {
  minLength?: number;
  hasUpperChar?: boolean;
  hasLowerChar?: boolean;
  hasSpecialChar?: boolean;
  hasNumber?: boolean;
}
export interface PasswordPatterns {
  upperCase: RegExp | string;
  lowerCase: RegExp | string;
  number: RegExp | string;
  specialChar: RegExp | string;
}

export function validatePasswordWithRegex(password: string, rules: PasswordRules, patterns: PasswordPatterns): boolean {
  // `search` always starts at the beginning, while `test` with the flag "g" does not.
  const has = (pattern: RegExp | string) => password.search(pattern) >= 0;
  return !(
    (rules.minLength && password.length < rules.minLength) ||
    (rules.hasUpperChar && !has(patterns.upperCase)) ||
    (rules.hasLowerChar && !has(patterns.lowerCase)) ||
    (rules.hasSpecialChar && !has(patterns.specialChar)) ||
    (rules.hasNumber && !has(patterns.number))
  );
}

export function validateAlphanumericInput(text: string): boolean {
  return /^[a-zA-Z\d]+$/.test(text);
}

/** Whether one of the patterns is found anywhere in the text. */
export function matchSomeRegex(patterns: readonly string[], text: string): boolean {
  return patterns.some((pattern) => new RegExp(pattern).test(text));
}

/** Whether a ranking counts visits rather than points. */
export function isTransactionRankType(type: unknown): boolean {
  return type === 'TRANSACTIONS_COUNT';
}

export function isCameraPermissionDisAllow(status: unknown): boolean {
  return status === 'denied' || status === 'restricted';
}

/** Whether the edition has the tab with this position. */
export function checkTabPositionExists(position: unknown): position is number {
  return typeof position === 'number' && position >= 0;
}

export function getFcmNotificationId<Id>(notification: { id: Id } | null | undefined): Id | null {
  return notification ? notification.id : null;
}
