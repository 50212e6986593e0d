import { Dimensions } from 'react-native';

/** In a browser, the window counts as the screen. The real screen belongs to the computer. */
export const screenSize = () => Dimensions.get('window');
