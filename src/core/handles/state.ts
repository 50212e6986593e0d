/**
 * The store adds its types here:
 *
 *   declare module '#/core/handles/state' { interface StoreTypes { state: RootState; dispatch: AppDispatch } }
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface StoreTypes {}

export type AppState = StoreTypes['state'];
export type AppDispatch = StoreTypes['dispatch'];
