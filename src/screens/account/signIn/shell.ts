import { useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { createContext, useContext, useEffect, useRef, useState } from 'react';
import { Keyboard } from 'react-native';

import { patiently } from '#/core/api/patiently';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { sleep } from '#/core/utils/waiting';

import { showRefusal } from './refusal';

/** What the sign-in shell gives the screens in it. */
export interface SignInShell {
  /** Has the shell ignore touches as long as a request runs. */
  callback: (inProcess: boolean) => void;
  /** Of the stack that holds the shell. */
  rootNavigation: Pick<StackNavigationProp<Routes>, 'navigate'>;
  /** For a member who has signed in. */
  close: () => void;
}

const SignInShellContext = createContext<SignInShell | null>(null);
export const SignInShellProvider = SignInShellContext.Provider;

export function useSignInShell(): SignInShell {
  const shell = useContext(SignInShellContext);
  if (!shell) throw new Error('This screen stands in the sign-in shell only');
  return shell;
}

/** Between the tap and the request, so that an answer never seems to come before the question. */
export const PAUSE = 1000;

/**
 * Sends what the member has submitted, one request at a time. Whatever becomes of it, the shell takes touches again
 * before the member hears of it; who has left the page meanwhile hears of no refusal.
 * @param isForm Off for a provider's sign-in, which asks the member itself: at once, and not a second time.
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
    // A keyboard reaches the button also while touches do not.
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

/** False once the component has gone, for what comes back later. */
export function useIsMounted(): () => boolean {
  const isMounted = useRef(false);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);
  return () => isMounted.current;
}
