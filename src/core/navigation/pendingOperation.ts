import { NavigationService } from './NavigationService';

/** What a member wanted to do before they had to sign in. */
export type Operation = () => void;

let operation: Operation | undefined;

/** Kept until the main screen is in front again, or until another operation replaces it. */
export function setOperation(next: Operation): void {
  operation = next;
}

/** Opens the sign-in, and then `next`. */
export function signInFirst(next: Operation): void {
  setOperation(next);
  NavigationService.navigate('Login');
}

export function clearOperations(): void {
  operation = undefined;
}

export const pendingOperation = (): Operation | undefined => operation;
