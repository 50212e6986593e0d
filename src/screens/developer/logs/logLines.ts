/** A text as long as the reply with all stores freezes a phone for seconds. */
const LONGEST = 2000;

export interface LogLine {
  id: number;
  text: string;
}

/** The lines as they are shown. Very long ones are cut, and only the file has the rest. */
export const logLinesOf = (log: string): LogLine[] =>
  log.split('\n').map((line, id) => {
    const rest = line.length - LONGEST;
    return { id, text: rest > 0 ? `${line.slice(0, LONGEST)}… (+${rest})` : line };
  });
