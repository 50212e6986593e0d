export interface FontDescription {
  /** The name by which text styles ask for it. */
  family: string;
  /** What `require` gives for the font file. */
  file: number;
  /** Pictograms have no stand-in: nothing shows until the file is there. */
  pictograms?: boolean;
  /** A file of some megabytes, which a browser fetches only once the page stands. */
  late?: boolean;
}

/**
 * Makes a font available. The promise ends when text may be drawn with it and fails when the file cannot be read;
 * without a promise there is nothing to wait for.
 */
export type AddFont = (font: FontDescription) => Promise<void> | undefined;
