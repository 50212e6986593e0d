export { Gallery } from './gallery/Gallery';

// With its extension, the import finds the file for phones, not this one.
export * from './later.ts';
