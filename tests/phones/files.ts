import type { Value } from './engine';

/** What errors of the code say, which the app catches and notes as it does with all others. */
const mistake = /(Type|Reference)Error|is not a function|Cannot read prop/;

/** Expo's files in their native form. All that the app writes of its own accord is its log, which is read here. */
export function fileClasses(report: (fault: string) => void): Value {
  class FileSystemFile {
    readonly exists = false;
    constructor(readonly uri: string) {}
    validatePath() {}
    create() {}
    write(entries: string) {
      for (const entry of entries.split('\n')) if (mistake.test(entry)) report(entry.replace(/^\S+ \| /, ''));
    }
  }
  class FileSystemDirectory {
    readonly exists = true;
    constructor(readonly uri: string) {}
    validatePath() {}
    create() {}
    listAsRecords() {
      return [];
    }
  }
  const documentDirectory = 'file:///documents/';
  return { FileSystemFile, FileSystemDirectory, documentDirectory, cacheDirectory: documentDirectory };
}
