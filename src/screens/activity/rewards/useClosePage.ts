import { StackActions, useNavigation, useRoute } from '@react-navigation/native';
import { useCallback } from 'react';

/** Closes this very page of its stack, whatever lies over it by now; nothing once the member has left it. */
export function useClosePage(): () => void {
  const navigation = useNavigation();
  const { key: source } = useRoute();
  return useCallback(() => {
    const { key: target, routes } = navigation.getState() ?? {};
    if (routes?.some(({ key }) => key === source)) navigation.dispatch({ ...StackActions.pop(), source, target });
  }, [navigation, source]);
}
