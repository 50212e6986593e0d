import type { Value } from './engine';

/** Messages of programming errors. The app catches and logs these like all other errors. */
const mistake = /(Type|Reference)Error|is not a function|Cannot read prop/;

/** The native side of Expo's files. By itself, the app only writes its log, so this checks the log for errors. */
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
