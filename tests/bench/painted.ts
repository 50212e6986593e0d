/** In a page: resolves when the first frame in which it is so has been painted. */
export async function painted(isSo: () => boolean): Promise<void> {
  do await new Promise(requestAnimationFrame);
  while (!isSo());
  // Before all that already waits for its turn, such as the rows beyond the screen.
  await scheduler.postTask(() => undefined, { priority: 'user-blocking' });
}
