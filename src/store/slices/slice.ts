import type { ActionData } from '../actionData';
import type { ActionType } from '../actionTypes';

/** What a slice becomes after each action that it knows. */
export type Handlers<State> = {
  readonly [Type in ActionType]?: (state: State, data: ActionData[Type]) => State;
};

export type Reducer<State> = (state: State | undefined, action: { type: string; data?: unknown }) => State;

/** Handlers are plain functions: what an action does outside the state stands in `effects.ts`. */
export function createSlice<State>(initial: () => State, handlers: Handlers<State>): Reducer<State> {
  const known = new Map(Object.entries(handlers)) as Map<string, (state: State, data: unknown) => State>;
  return (state = initial(), action) => known.get(action.type)?.(state, action.data) ?? state;
}

/** The very same state when it holds these values already, so that nobody draws or writes for nothing. */
export function changed<State extends object>(state: State, fields: Partial<State>): State {
  const names = Object.keys(fields) as (keyof State)[];
  return names.every((name) => Object.is(state[name], fields[name])) ? state : { ...state, ...fields };
}
