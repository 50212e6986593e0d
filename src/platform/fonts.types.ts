export interface FontDescription {
  /** The name that text styles use as their `fontFamily`. */
  family: string;
  /** The result of `require` for the font file. */
  file: number;
  /** No other font can replace pictograms, so nothing is shown until the file has loaded. */
  pictograms?: boolean;
  /** A file of several megabytes. Browsers fetch it only after the page has loaded. */
  late?: boolean;
}

/**
 * Makes a font available. The promise resolves when text can be drawn with it, and rejects if the file cannot be
 * read. Undefined if there is nothing to wait for.
 */
export type AddFont = (font: FontDescription) => Promise<void> | undefined;
