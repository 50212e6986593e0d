import { Platform, type Role } from 'react-native';

/** The role of a tab. iPhones do not know it, so their readers would not even say that it can be pressed. */
export const tabRole: Role = Platform.OS === 'ios' ? 'button' : 'tab';
