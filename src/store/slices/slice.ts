import type { ActionData } from '../actionData';
import type { ActionType } from '../actionTypes';

/** The next state of a slice, for each action type that it handles. */
export type Handlers<State> = {
  readonly [Type in ActionType]?: (state: State, data: ActionData[Type]) => State;
};

export type Reducer<State> = (state: State | undefined, action: { type: string; data?: unknown }) => State;

/** Handlers must have no side effects. Those go into `effects.ts`. */
export function createSlice<State>(initial: () => State, handlers: Handlers<State>): Reducer<State> {
  const known = new Map(Object.entries(handlers)) as Map<string, (state: State, data: unknown) => State>;
  return (state = initial(), action) => known.get(action.type)?.(state, action.data) ?? state;
}

/** Returns the same object if the state already has these values. This avoids needless renders and writes. */
export function changed<State extends object>(state: State, fields: Partial<State>): State {
  const names = Object.keys(fields) as (keyof State)[];
  return names.every((name) => Object.is(state[name], fields[name])) ? state : { ...state, ...fields };
}
