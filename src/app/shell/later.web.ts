export { Gallery } from './gallery/Gallery';

// The phone's form, by its whole name.
export * from './later.ts';
