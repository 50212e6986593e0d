/** Runs in a page. Resolves when the first frame for which `isSo` is true has been painted. */
export async function painted(isSo: () => boolean): Promise<void> {
  do await new Promise(requestAnimationFrame);
  while (!isSo());
  // Continues before work that is already waiting, such as the rows outside the screen.
  await scheduler.postTask(() => undefined, { priority: 'user-blocking' });
}
