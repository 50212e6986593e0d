import { Directory, File, Paths } from 'expo-file-system';

import type { FileEntry, Files, Folder } from './files.types';
import { pathSegments } from './pathSegments';

function makeFolder(root: () => Directory): Folder {
  const fileAt = (name: string) => new File(root(), ...pathSegments(name));

  /** Returns the file, and creates the folders above it if they are missing. */
  function fileToWrite(name: string): File {
    const file = fileAt(name);
    file.parentDirectory.create({ intermediates: true, idempotent: true });
    return file;
  }

  return {
    uri: (name) => fileAt(name).uri,
    async list(path = '') {
      const directory = new Directory(root(), ...pathSegments(path));
      if (!directory.exists) return [];
      return directory
        .list()
        .filter((entry) => entry instanceof File)
        .map((file): FileEntry => ({
          name: file.name,
          uri: file.uri,
          size: file.size,
          modifiedAt: file.lastModified ?? 0,
        }));
    },
    exists: async (name) => fileAt(name).exists,
    readText: async (name) => fileAt(name).text(),
    async writeText(name, text) {
      fileToWrite(name).write(text);
    },
    async appendText(name, text) {
      fileToWrite(name).write(text, { append: true });
    },
    async download(url, name) {
      const file = await File.downloadFileAsync(url, fileToWrite(name), { idempotent: true });
      return file.uri;
    },
    async remove(name) {
      const file = fileAt(name);
      if (file.exists) file.delete();
    },
  };
}

export const files: Files = {
  documents: makeFolder(() => Paths.document),
  temporary: makeFolder(() => Paths.cache),
  async formPart(uri, name, mimeType) {
    const file = new File(uri);
    // The form encoder takes the part's name and type from these fields and its content from `bytes`. It does not
    // support `{ uri }` parts, and it does not always know the type of a picked file.
    return { name, type: mimeType, bytes: () => file.bytes() } as unknown as Blob;
  },
};
