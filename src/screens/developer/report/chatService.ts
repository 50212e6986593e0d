import { timeOut } from '#/core/utils/waiting';
import { files } from '#/platform/files';
import { R } from '#/resource/registry';
import { settings } from '#/resource/settings';

export interface UploadItem {
  uri: string;
  name: string;
  /** Content type. */
  type: string;
}

interface Reply {
  ok?: boolean;
  error?: string;
  file?: { permalink?: string };
}

/** Long enough for a video. The page cannot be left before. */
const TIME_LIMIT = 3 * 60_000;

async function send(address: string, token: string, form: FormData): Promise<Reply> {
  const abort = new AbortController();
  const limit = timeOut(TIME_LIMIT, () => abort.abort());
  limit.promise.catch(() => undefined);
  // The HTTP client adds the content type, because only it knows the boundary between the parts.
  const request = { method: 'POST', headers: { Authorization: `Bearer ${token}` }, body: form, signal: abort.signal };
  let response: Response;
  let text: string;
  try {
    response = await fetch(address, request);
    text = await response.text();
  } catch {
    // The client's own error may contain the request, and so the token.
    throw new Error(R.I18n.t('error_network_request_failed'));
  } finally {
    limit.abort();
  }
  const reply = readReply(text) ?? { error: `HTTP ${response.status}` };
  if (reply.ok !== true) throw new Error(reply.error || 'unknown error');
  return reply;
}

function readReply(text: string): Reply | undefined {
  try {
    return (JSON.parse(text) as Reply | null) ?? undefined;
  } catch {
    return undefined;
  }
}

/** Resolves with the address of the uploaded file. */
export async function uploadFile({ uri, name, type }: UploadItem, token: string): Promise<string> {
  const form = new FormData();
  form.append('file', await files.formPart(uri, name, type), name);
  const { file } = await send(`${settings.chatFileHost}/api/files.upload`, token, form);
  return file?.permalink ?? '';
}

export async function postMessage(blocks: readonly object[], channel: string, token: string): Promise<void> {
  const form = new FormData();
  form.append('token', token);
  form.append('blocks', JSON.stringify(blocks));
  form.append('channel', channel);
  await send(`${settings.chatMessageHost}/api/chat.postMessage`, token, form);
}
