/** `ASCENDING` means that the first version is the higher one. */
export const COMPARE_RESULT = { ASCENDING: 1, SAME: 0, DECENDING: -1 } as const;
export type CompareResult = (typeof COMPARE_RESULT)[keyof typeof COMPARE_RESULT];

/** Compares dotted versions part by part. If the shared parts are equal, the version with more parts is higher. */
export function versionCompare(a: string, b: string): CompareResult {
  const partsOfA = a.split('.');
  const partsOfB = b.split('.');
  for (let index = 0; index < Math.min(partsOfA.length, partsOfB.length); index += 1) {
    const [partOfA, partOfB] = [partsOfA[index] ?? '', partsOfB[index] ?? ''];
    if (partOfA !== partOfB) {
      const difference = parseInt(partOfA, 10) - parseInt(partOfB, 10);
      return difference > 0 ? COMPARE_RESULT.ASCENDING : COMPARE_RESULT.DECENDING;
    }
  }
  return Math.sign(partsOfA.length - partsOfB.length) as CompareResult;
}

/** Whether both are given and the first sorts before the second as text, not as a number. */
export function isOutOfUpdateVersion(a?: string | null, b?: string | null): boolean {
  return Boolean(a && b) && (a as string).localeCompare(b as string) < 0;
}
