/** Phones stand still for seconds over a text as long as the reply with all stores. */
const LONGEST = 2000;

export interface LogLine {
  id: number;
  text: string;
}

/** The lines as they are shown: the rest of very long ones is only in the file. */
export const linesOf = (log: string): LogLine[] =>
  log.split('\n').map((line, id) => {
    const rest = line.length - LONGEST;
    return { id, text: rest > 0 ? `${line.slice(0, LONGEST)}… (+${rest})` : line };
  });
