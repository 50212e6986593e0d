import { offerDownload } from './offerDownload.web';
import type { Share } from './share.types';

/** Closing the share sheet without a choice is not an error. Phones do not distinguish the two either. */
async function offer(data: ShareData): Promise<void> {
  try {
    await navigator.share(data);
  } catch (error) {
    if (!(error instanceof DOMException && error.name === 'AbortError')) throw error;
  }
}

export const share: Share = {
  async file(uri, { title = '', mimeType } = {}) {
    const content = await (await fetch(uri)).blob();
    const type = mimeType ?? content.type;
    const name = `${title || 'file'}.${type === 'text/plain' ? 'txt' : (type.split('/')[1] ?? 'bin')}`;
    const data = { title, files: [new File([content], name, { type })] };
    // Most desktop browsers have no share sheet.
    if (navigator.canShare?.(data)) await offer(data);
    else offerDownload(uri, name);
  },
  async text(message) {
    if (navigator.canShare?.({ text: message })) await offer({ text: message });
    else await navigator.clipboard.writeText(message);
  },
};
