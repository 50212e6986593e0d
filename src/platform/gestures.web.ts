// Browsers need no preparation for gestures.
export {};
