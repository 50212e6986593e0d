export interface FileEntry {
  name: string;
  /** Address that pictures, uploads and the share sheet accept. */
  uri: string;
  size: number;
  /** Milliseconds since 1970. */
  modifiedAt: number;
}
/** The app's own folders. Names are paths relative to the folder, without "..". */
export interface Folder {
  /** Only valid until the app restarts. Store the name, not the address. */
  uri(name: string): string;
  list(path?: string): Promise<FileEntry[]>;
  exists(name: string): Promise<boolean>;
  readText(name: string): Promise<string>;
  writeText(name: string, text: string): Promise<void>;
  appendText(name: string, text: string): Promise<void>;
  /** Downloads a file and resolves with its local address. Rejects unless the server answers with 2xx. */
  download(url: string, name: string): Promise<string>;
  remove(name: string): Promise<void>;
}
export interface Files {
  documents: Folder;
  /** The system may empty it when it needs space. */
  temporary: Folder;
  /**
   * A file as a part of a form that is sent with `fetch`. The file may come from any folder or picker:
   * `form.append(field, await files.formPart(uri, 'photo.jpg', 'image/jpeg'), 'photo.jpg')`.
   */
  formPart(uri: string, name: string, mimeType: string): Promise<Blob>;
}
