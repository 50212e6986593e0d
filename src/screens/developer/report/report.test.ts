/*
 * These tests run `sendReport` with both calls to the chat service mocked, so they check what
 * would be sent, where and in which order, without a network. Each test sets the channel list on
 * the shared constants, and `afterEach` puts the saved values back. The user agent and the blob
 * address are fixed.
 */
import { ApiService } from '#/core/api/ApiService';
import { getLogContent } from '#/core/log/AppLogger';
import { sleep } from '#/core/utils/waiting';
import { R } from '#/resource/registry';

import { postMessage, uploadFile } from './chatService';
import { sendReport } from './report';

jest.mock('./chatService', () => ({ postMessage: jest.fn(), uploadFile: jest.fn() }));
const upload = jest.mocked(uploadFile);
const post = jest.mocked(postMessage);

/**
 * A shallow copy is enough, because the tests replace the channel list as a whole and do not
 * change it in place.
 */
const feature = { ...R.Constants.bugReportFeature };
const slack = (...channels: string[]) => ({ type: 'slack', token: 'the-bot-token', channels });
const attachment = (fileName: string) => ({ uri: `file:///${fileName}`, fileName, mimeType: 'image/png' });
/**
 * The third attachment has no file name. `filesOf` drops it, so only `a` and `b` are uploaded.
 */
const report = { description: '', attachments: [attachment('a'), attachment('b'), attachment('')] };
beforeEach(() => {
  jest.clearAllMocks();
  ApiService.getUserAgent = () => 'phone';
  URL.createObjectURL = () => 'blob:log';
  upload.mockImplementation(async ({ name }) => `https://chat.example/${name}`);
});
afterEach(() => Object.assign(R.Constants.bugReportFeature, feature));

test.each([
  ['no channel', [slack()]],
  ['unknown channels only', [{ ...slack('bugs'), type: 'pigeon' }]],
  ['nothing', []],
])('a report that would reach nobody fails before anything is sent: %s', async (_case, channelConfigs) => {
  R.Constants.bugReportFeature.channelConfigs = channelConfigs;
  await expect(sendReport(report)).rejects.toThrow('no channel');
  expect([upload.mock.calls, post.mock.calls]).toEqual([[], []]);
  await sleep(100);
  expect((await getLogContent()).join()).not.toContain('the-bot-token');
});

test('each channel gets one message with links to all files in their order', async () => {
  R.Constants.bugReportFeature.channelConfigs = [slack('bugs', 'team'), slack()];
  await sendReport(report);
  expect(post.mock.calls.map(([, channel]) => channel)).toEqual(['bugs', 'team']);
  // With an empty description there is no section, so the context is the second block of the
  // message.
  const context = JSON.stringify(post.mock.calls[0]![0][1]);
  expect(context).toMatch(/phone(<[^>]*logs_[^>]*\| >,)*<https:..chat.example.a\| >,<https:..chat.example.b\| >"/);
});

test('the error is the one of the first failed file in the list, and no message is sent', async () => {
  R.Constants.bugReportFeature.channelConfigs = [slack('bugs')];
  upload.mockImplementation(async ({ name }) => {
    // `b` fails first in time, `a` 20 ms later. `inOrder` still awaits `a` first and throws its
    // error.
    if (name === 'a') await sleep(20);
    if (name === 'a' || name === 'b') throw new Error(`${name} is too large`);
    return '';
  });
  await expect(sendReport(report)).rejects.toThrow('a is too large');
  expect(post).not.toHaveBeenCalled();
});
