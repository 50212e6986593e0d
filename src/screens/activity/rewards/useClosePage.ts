import { StackActions, useNavigation, useRoute } from '@react-navigation/native';
import { useCallback } from 'react';

/** Closes the page that uses this hook, but no page that was opened over it. Does nothing if it is already closed. */
export function useClosePage(): () => void {
  const navigation = useNavigation();
  const { key: source } = useRoute();
  return useCallback(() => {
    const { key: target, routes } = navigation.getState() ?? {};
    if (routes?.some(({ key }) => key === source)) navigation.dispatch({ ...StackActions.pop(), source, target });
  }, [navigation, source]);
}
