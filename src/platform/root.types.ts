import type { ComponentType } from 'react';

/** Puts the app's outermost component on the screen. */
export type MountRoot = (name: string, component: ComponentType) => void;
