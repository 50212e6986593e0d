export interface MimePart {
  /** Media type without its parameters, in lower case; empty if the part has none. */
  type: string;
  /** Transfer encoding in lower case; empty if the part has none. */
  encoding: string;
  contentId: string;
  /** As it was sent, still encoded. */
  body: string;
  /** The parts of a multipart message, otherwise empty. */
  parts: MimePart[];
}

/** Headers by lower-case name. A line that starts with a space or tab continues the line before. */
function readHeaders(lines: string[]): Map<string, string> {
  const headers = new Map<string, string>();
  for (const line of lines
    .join('\n')
    .replace(/\n[ \t]+/g, ' ')
    .split('\n')) {
    const colon = line.indexOf(':');
    if (colon > 0) headers.set(line.slice(0, colon).trim().toLowerCase(), line.slice(colon + 1).trim());
  }
  return headers;
}

function splitAt(boundary: string, lines: string[]): string[][] {
  const parts: string[][] = [];
  for (const line of lines) {
    const mark = line.startsWith('--') ? line.trimEnd() : '';
    if (mark === `--${boundary}--`) break;
    if (mark === `--${boundary}`) parts.push([]);
    else parts.at(-1)?.push(line);
  }
  return parts;
}

function readPart(lines: string[]): MimePart {
  // A text that does not start with a header is all body.
  const end = /^[\w-]+:/.test(lines[0] ?? '') ? lines.indexOf('') : -1;
  const headers = readHeaders(lines.slice(0, Math.max(end, 0)));
  const content = lines.slice(end + 1);
  const contentType = headers.get('content-type') ?? '';
  const type = /^[^\s;]*/.exec(contentType)![0].toLowerCase();
  const [, quoted, plain] = /boundary=(?:"([^"]+)"|([^\s;]+))/i.exec(contentType) ?? [];
  const boundary = quoted ?? plain;
  return {
    type,
    encoding: headers.get('content-transfer-encoding')?.toLowerCase() ?? '',
    contentId: headers.get('content-id') ?? '',
    body: content.join('\n'),
    parts: type.startsWith('multipart/') && boundary ? splitAt(boundary, content).map(readPart) : [],
  };
}

export const parseMime = (text: string): MimePart => readPart(text.split(/\r?\n/));

const fromUtf8 = (bytes: Iterable<number>): string => new TextDecoder().decode(Uint8Array.from(bytes));

/** Returns the part's text. Throws if its encoding is broken. */
export function decodeText({ encoding, body }: MimePart): string {
  if (encoding === 'base64') {
    return fromUtf8(Array.from(atob(body.replace(/\s/g, '')), (byte) => byte.charCodeAt(0)));
  }
  // Plain text is not decoded: "width=20" must keep its equals sign.
  if (encoding !== 'quoted-printable') return body;
  return body.replace(/=[ \t]*\n/g, '').replace(/(?:=[\dA-F]{2})+/gi, (codes) =>
    fromUtf8(
      codes
        .slice(1)
        .split('=')
        .map((code) => parseInt(code, 16)),
    ),
  );
}
