import { decodeText, type MimePart, parseMime } from './mime';

export interface MessageBody {
  /** HTML with its pictures inside. It does not refer to other parts of the message. */
  mailContent: string;
  /** The same without tags, for the search. */
  searchContent: string;
}

/** Mail programs put the HTML into the first part: directly, or as the second version after the plain text. */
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
