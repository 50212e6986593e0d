import { Dimensions } from 'react-native';

/** The phone is the window: the screen is that of the computer around it. */
export const screenSize = () => Dimensions.get('window');
