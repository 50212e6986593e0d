/*
 * All that the first screen can do without, in one file of code that is loaded afterwards. Were each page a file of
 * its own, a browser would get what they share before the app could start.
 */
export { WebPageScreen } from '#/app/web/WebPageScreen';
export { LoginScreen } from '#/screens/account/LoginScreen';
export { RegisterScreen } from '#/screens/account/RegisterScreen';

export { CacheableImageView } from './CacheableImageView';
export { DrawerMenuView } from './DrawerMenuView';
