import type { StackNavigationOptions } from '@react-navigation/stack';

/**
 * Of every stack. The named animation matters in the browser: only with it does a stack report the end of
 * its transitions, on which pages, maps and the camera start.
 */
export const stackOptions: StackNavigationOptions = { headerShown: false, animation: 'default' };
