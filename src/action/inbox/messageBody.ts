import { decodeText, type MimePart, parseMime } from './mime';

export interface MessageBody {
  /** HTML that needs none of the message's other parts. */
  mailContent: string;
  /** The same without tags, for the search. */
  searchContent: string;
}

/** Mail programs put the HTML first, or second beside a plain form inside the first part. */
function findText(message: MimePart): MimePart {
  const [first = message] = message.parts;
  return first.parts[1] ?? first.parts[0] ?? first;
}

function findPicture(message: MimePart, contentId: string): string | undefined {
  const picture = message.parts.find((part) => part.contentId.includes(contentId));
  if (!picture || (picture.encoding && picture.encoding !== 'base64')) return undefined;
  return `data:${picture.type || 'image/jpg'};base64,${picture.body.replace(/\s/g, '')}`;
}

export function parseMessageBody(mail: string): MessageBody {
  const message = parseMime(mail);
  const mailContent = decodeText(findText(message)).replace(/<img[^>]+>/gi, (tag) =>
    tag.replace(
      /(src=(["']))(?:cid:|x-mailcore-image:)(.+?)\2/i,
      (source: string, start: string, quote: string, contentId: string) => {
        const picture = findPicture(message, contentId);
        return picture ? start + picture + quote : source;
      },
    ),
  );
  return { mailContent, searchContent: mailContent.replace(/<\/?[^>]+(?:>|$)/g, '') };
}
