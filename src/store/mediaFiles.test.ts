/*
 * Checks how the media rows and their files follow the lists of pictures that arrive. The rows in
 * `LocalDatabase` are real, while downloads and deletions are mocks, so no file is touched. Before
 * each test, retailer r has frames 1 and 2, and retailer q has frame 3.
 */
import { LocalDatabase } from '#/database/LocalDatabase';
import { files } from '#/platform/files';

import type { ActionData } from './actionData';
import { updateMediaFiles } from './mediaFiles';

const download = jest.spyOn(files.documents, 'download').mockResolvedValue('');
const remove = jest.spyOn(files.documents, 'remove').mockResolvedValue();
const frame = (mediaId: string, mediaURL = `https://media.example/${mediaId}.png`) => ({
  mediaId,
  mediaURL,
  displayType: 'CAMERA_FRAME',
});
const rows = () =>
  LocalDatabase.rows('Media')
    .map(({ id }) => id)
    .join(' ');
async function update(data: ActionData['SAVE_RETAILER_MEDIA']): Promise<void> {
  updateMediaFiles(data);
  // `updateMediaFiles` does not wait for its downloads. With the mocks they need only promise
  // callbacks, which run before `setImmediate` fires.
  await new Promise(setImmediate);
}

beforeEach(async () => {
  await LocalDatabase.open();
  LocalDatabase.removeAll();
  await update({ medias: [frame('1'), frame('2')], retailerId: 'r' });
  await update({ medias: [frame('3')], retailerId: 'q' });
  // Forgets the calls made by this setup but keeps the mocked results.
  jest.clearAllMocks();
});

test.each<[string, ActionData['SAVE_RETAILER_MEDIA'], string]>([
  ['frames that a retailer has no more', { medias: [frame('2')], retailerId: 'r' }, '2 3'],
  ['all of them', { medias: [], retailerId: 'r', displayType: 'CAMERA_FRAME' }, '3'],
  [
    'no frame for a list of backgrounds',
    { medias: [], retailerId: 'r', displayType: 'NATIVE_APP_BACKGROUND' },
    '1 2 3',
  ],
])('%s are removed with their files', async (_case, data, left) => {
  await update(data);
  expect(rows()).toBe(left);
  // For `2 3` this gives 3 - 2 = 1 deleted file, for `3` two, and for `1 2 3` none.
  expect(remove).toHaveBeenCalledTimes(3 - left.split(' ').length);
  expect(download).not.toHaveBeenCalled();
});

test('a picture is fetched again from a new address, and the old file stays until the new one is there', async () => {
  const moved = { medias: [frame('1'), frame('2', 'https://media.example/new.png')], retailerId: 'r' };
  download.mockRejectedValueOnce(new Error('offline'));
  await update(moved);
  // The failed download left row and file alone. As the row still has the old address, the next
  // update tries again.
  expect([remove.mock.calls.length, LocalDatabase.find('Media', '2')!.fileName]).toEqual([0, 'media/2-2.png']);
  await update(moved);
  expect(download.mock.calls).toEqual(Array(2).fill(['https://media.example/new.png', 'media/2-new.png']));
  expect([remove.mock.calls, LocalDatabase.find('Media', '2')!.fileName]).toEqual([
    [['media/2-2.png']],
    'media/2-new.png',
  ]);
});
