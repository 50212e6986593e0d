import { useNavigation } from '@react-navigation/native';

/**
 * True if this page is inside a tab. There, the bar over the tabs shows its title and back button. Above the tabs, the
 * same page needs its own bar.
 */
export const useIsInTab = (): boolean => useNavigation().getParent()?.getState()?.type === 'tab';
