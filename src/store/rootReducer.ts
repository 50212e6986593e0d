import { combineReducers } from 'redux';

import type { ActionData } from './actionData';
import type { ActionType, AppAction } from './actionTypes';
import { effects } from './effects';
import { changed } from './slices/slice';
import { coreReducers, type RootState, type SliceKey } from './slices/slices';

/** Replaces the whole state: at the start with the stored one, or later when a broken state is reset. */
export interface RestoredAction {
  type: 'RESTORED';
  state: RootState;
}

const reduceSlices = combineReducers(coreReducers);

/** The slices handle the action, then its effect runs. Nobody sees the state in between. */
export function reducers(before: RootState | undefined, action: AppAction | RestoredAction): RootState {
  if (action.type === 'RESTORED') return (action as RestoredAction).state;
  const after: RootState = reduceSlices(before, action);
  if (!before || !Object.hasOwn(effects, action.type)) return after;
  const effect = effects[action.type as ActionType] as (
    data: ActionData[ActionType],
    ...states: [after: RootState, before: RootState]
  ) => Partial<RootState> | void;
  const findings = effect((action as { data: ActionData[ActionType] }).data, after, before) ?? {};
  const slices = Object.keys(findings) as SliceKey[];
  return changed(after, Object.fromEntries(slices.map((key) => [key, changed(after[key], findings[key]!)])));
}
