import { userAgent } from '#/core/api/api';
import { AppInfo } from '#/core/appInfo';
import { AppLogger, getLogFiles } from '#/core/log/AppLogger';
import { os } from '#/platform/os';
import type { PickedPhoto } from '#/platform/photoLibrary.types';
import { R } from '#/resource/registry';

import { postMessage, uploadFile, type UploadItem } from './chatService';

export interface BugReport {
  description: string;
  attachments: readonly Pick<PickedPhoto, 'uri' | 'fileName' | 'mimeType'>[];
}

type Channel = (typeof R.Constants.bugReportFeature.channelConfigs)[number];

/** Waits for work that is already running. Of several failures, the first one in the list is thrown. */
async function inOrder<Result>(running: readonly Promise<Result>[]): Promise<Result[]> {
  // After a failure, nobody waits for the rest of the list, which may fail too.
  for (const each of running) each.catch(() => undefined);
  const results: Result[] = [];
  for (const each of running) results.push(await each);
  return results;
}

async function filesOf({ attachments }: BugReport): Promise<UploadItem[]> {
  const logs = (await getLogFiles()).map(({ uri, name }) => ({ uri, name, type: 'text/javascript' }));
  const picked = attachments
    .filter(({ uri, fileName, mimeType }) => uri && fileName && mimeType)
    .map(({ uri, fileName, mimeType }) => ({ uri, name: fileName, type: mimeType }));
  return [...logs, ...picked];
}

function messageOf({ description }: BugReport, links: readonly string[]): object[] {
  const title = `[${R.I18n.t('app_name')}][${AppInfo.appVersion}][${os.branch}]`;
  const linked = links.map((link) => `<${link}| >`).join(',');
  return [
    { type: 'header', text: { type: 'plain_text', text: title } },
    ...(description ? [{ type: 'section', text: { type: 'plain_text', text: description, emoji: true } }] : []),
    // The platform gets the same user agent with each request.
    { type: 'context', elements: [{ text: userAgent() + linked, type: 'mrkdwn' }] },
    { type: 'divider' },
  ];
}

async function sendTo({ token, channels }: Channel, report: BugReport): Promise<void> {
  const items = await filesOf(report);
  const links = await inOrder(items.map((item) => uploadFile(item, token)));
  const message = messageOf(report, links);
  await Promise.all(channels.map((channel) => postMessage(message, channel, token)));
}

function isKnown({ type }: Channel): boolean {
  if (type === 'slack') return true;
  AppLogger.warn('report with unknown channel. config', { type });
  return false;
}

/** Resolves once the report, with the log files, has arrived in every channel. */
export async function sendReport(report: BugReport): Promise<void> {
  const reached = R.Constants.bugReportFeature.channelConfigs
    .filter(isKnown)
    .filter(({ channels }) => channels.length > 0);
  if (reached.length === 0) throw new Error('This build names no channel for reports');
  await Promise.all(reached.map((channel) => sendTo(channel, report)));
}
