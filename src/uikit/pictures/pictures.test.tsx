import { act, fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';

import { Permission, type PermissionCallback } from '#/core/permission';
import { photoLibrary } from '#/platform/photoLibrary';
import { R } from '#/resource/registry';

import { AvatarView } from './AvatarView';
import { CameraControlBar } from './CameraControlBar';

test.each([
  ['', false, 1],
  ['https://a.example/1.png', false, 0],
  ['https://a.example/1.png', true, 1],
])('the photo %p (replaceable: %p) takes %i presses', (avatarURI, allowReuploadAvatar, presses) => {
  R.Constants.allowReuploadAvatar = allowReuploadAvatar;
  const onPress = jest.fn();
  render(
    <Provider store={legacy_createStore(() => ({ user: { avatarURI } }))}>
      <AvatarView avatarOnPress={onPress} />
    </Provider>,
  );
  screen.queryAllByRole('button').forEach((photo) => fireEvent.click(photo));
  expect(onPress).toHaveBeenCalledTimes(presses);
});

const photo = { uri: 'file:///1.jpg' } as never;

test.each<[string, unknown, () => Promise<never[]>, string[], number]>([
  ['chosen', undefined, async () => [photo], ['file:///1.jpg'], 0],
  ['not chosen', undefined, async () => [], [], 0],
  ['out of reach', undefined, () => Promise.reject(new Error('no right')), [], 1],
  ['whose permission was cancelled', 'User did cancel', async () => [photo], [], 0],
])('a photo %s', async (_name, problem, pick, taken, prompts) => {
  const check = async (_kind: string, callback: PermissionCallback) => callback(...(problem ? [problem] : []));
  jest.spyOn(Permission, 'checkPermission').mockImplementation(check);
  jest.spyOn(photoLibrary, 'pick').mockImplementation(pick);
  const prompt = jest.spyOn(Permission, 'turnOnPermissionSetting').mockReset();
  const photos: string[] = [];
  render(<CameraControlBar onOpenPhotoLibrary={(uri) => void photos.push(uri)} />);
  await act(async () => void fireEvent.click(screen.getByTestId(R.IDs.openPhotoLibraryButton)));
  expect(photos).toEqual(taken);
  expect(prompt).toHaveBeenCalledTimes(prompts);
});
