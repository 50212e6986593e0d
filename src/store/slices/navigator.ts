import type { ActionData } from '../actionData';
import { createSlice } from './slice';

/** The main navigator, for code outside its tree. */
export type NavigatorState = ActionData['SET_MAIN_NAVIGATOR'];

const defaults: NavigatorState = { hideTopView: () => {} };

export const navigator = createSlice(() => defaults, {
  SET_MAIN_NAVIGATOR: (_state, { mainNavigator, hideTopView }) => ({ mainNavigator, hideTopView }),
});
