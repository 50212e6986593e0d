import { offerDownload } from './offerDownload.web';
import type { Share } from './share.types';

/** Closing the sheet without a choice is no failure; phones answer the same for both. */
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
    // Browsers on a desk mostly have no share sheet.
    if (navigator.canShare?.(data)) await offer(data);
    else offerDownload(uri, name);
  },
  async text(message) {
    if (navigator.canShare?.({ text: message })) await offer({ text: message });
    else await navigator.clipboard.writeText(message);
  },
};
