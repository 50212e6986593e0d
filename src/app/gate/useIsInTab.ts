import { useNavigation } from '@react-navigation/native';

/**
 * Whether the stack of this page is a tab's own, where the bar over the tabs has its title and way back. The same
 * pages also stand in stacks above the tabs, and there bring a bar themselves.
 */
export const useIsInTab = (): boolean => useNavigation().getParent()?.getState()?.type === 'tab';
