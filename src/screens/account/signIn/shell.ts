import { useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { createContext, useContext, useRef, useState } from 'react';
import { Keyboard } from 'react-native';

import { patiently } from '#/core/api/patiently';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { sleep } from '#/core/utils/waiting';

import { showRefusal } from './refusal';

/** What the sign-in shell gives the screens in it. */
export interface SignInShell {
  /** Says whether a request is running. Until it has ended, the shell ignores touches. */
  callback: (inProcess: boolean) => void;
  /** The navigation of the stack that holds the shell. */
  rootNavigation: Pick<StackNavigationProp<Routes>, 'navigate'>;
  /** Call this after the sign-in. */
  close: () => void;
}

const SignInShellContext = createContext<SignInShell | null>(null);
export const SignInShellProvider = SignInShellContext.Provider;

export function useSignInShell(): SignInShell {
  const shell = useContext(SignInShellContext);
  if (!shell) throw new Error('This screen stands in the sign-in shell only');
  return shell;
}

/** Milliseconds between the press and the request, so that the member sees that something is being sent. */
export const PAUSE = 1000;

/**
 * Sends what the member has submitted, one request at a time. The shell accepts touches again before `onDone` or
 * `onRefused` is called. `onRefused` is not called if the member has left the page.
 * @param isForm False for a provider's sign-in. It opens the provider's own page, so it starts at once and is never
 * repeated.
 */
export function useSubmission(isForm = true) {
  const { callback } = useSignInShell();
  const { isFocused } = useNavigation();
  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  const [loading, setLoading] = useState(false);
  const isRunning = useRef(false);

  async function submit<Result>(
    request: () => Promise<Result>,
    onDone: (result: Result) => void,
    onRefused: (error: unknown) => void,
  ): Promise<void> {
    // A hardware keyboard can press the button even while touches are ignored.
    if (isRunning.current) return;
    Keyboard.dismiss();
    if (!isConnected) return showRefusal({ message: 'error_no_internet_connection' });
    isRunning.current = true;
    setLoading(true);
    callback(true);
    const end = () => {
      isRunning.current = false;
      setLoading(false);
      callback(false);
    };
    try {
      if (isForm) {
        await sleep(PAUSE);
        if (!isFocused()) return end();
      }
      const result = await (isForm ? patiently(request, isFocused) : request());
      end();
      onDone(result);
    } catch (error) {
      end();
      if (isFocused()) onRefused(error);
    }
  }
  return { loading, submit };
}
