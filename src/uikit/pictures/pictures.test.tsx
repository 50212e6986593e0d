/*
 * Renders the picture components in a browser-like DOM and checks what a member can press, see and
 * pick. The first test counts presses on the avatar, the second makes images fail and then
 * triggers a reload, and the third sends the camera bar through permission and picking. Permission
 * and photo library are replaced by spies, so each row decides how they answer.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { legacy_createStore } from 'redux';

import { Permission, type PermissionCallback } from '#/core/permission';
import { photoLibrary } from '#/platform/photoLibrary';
import { Picture } from '#/platform/picture';
import { RefreshControl } from '#/platform/refreshControl';
import { R } from '#/resource/registry';
import { SliderBanner } from '#/uikit/carousel/SliderView';
import { renderPage } from '#tests/unit/renderPage';

import { AvatarView } from './AvatarView';
import { CameraControlBar } from './CameraControlBar';

// An empty address takes a press even while replacing is forbidden. An existing photo takes one
// only if it may be replaced.
test.each([
  ['', false, 1],
  ['https://a.example/1.png', false, 0],
  ['https://a.example/1.png', true, 1],
])('the photo %p (replaceable: %p) takes %i presses', (avatarURI, allowReuploadAvatar, presses) => {
  R.Constants.allowReuploadAvatar = allowReuploadAvatar;
  const onPress = jest.fn();
  renderPage(
    <AvatarView avatarOnPress={onPress} />,
    legacy_createStore(() => ({ user: { avatarURI } })),
  );
  // The query returns an empty list if the photo is no button, so a row that expects 0 presses
  // does not throw here.
  screen.queryAllByRole('button').forEach((photo) => fireEvent.click(photo));
  expect(onPress).toHaveBeenCalledTimes(presses);
});

/**
 * The events do not bubble, so they must be sent to the element that carries aria-busy itself. The
 * finger moves from 0 to 200 before it is lifted.
 */
function pullDown(): void {
  const page = document.querySelector('[aria-busy]')!;
  fireEvent.touchStart(page, { touches: [{ clientY: 0 }], bubbles: false });
  fireEvent.touchMove(page, { touches: [{ clientY: 200 }], bubbles: false });
  fireEvent.touchEnd(page, { bubbles: false });
}

// The connection has to be lost first, since only the step from offline to online is a return. The
// app likewise goes to the background before it comes back.
test.each([
  ['the connection returns', () => [false, true].forEach((isOnline) => window.__phone.setOnline(isOnline))],
  ['the app comes to the front', () => [window.__phone.background(), window.__phone.foreground()]],
  ['the member pulls the page down', pullDown],
])('pictures that could not be loaded are loaded again when %s', async (_when, happen) => {
  const [banner, medal, usualMedal] = ['banner', 'medal', 'usual'].map((name) => `https://a.example/${name}.png`);
  render(
    <RefreshControl refreshing={false} onRefresh={() => undefined}>
      <SliderBanner item={{ mediaURL: banner }} width={300} height={100} />
      <Picture source={medal} placeholder={usualMedal} />
    </RefreshControl>,
  );
  const pictures = () => [...document.querySelectorAll('img')];
  const shown = () => pictures().map(({ src }) => src);
  // Every image fails once. The banner then disappears and the medal falls back to its
  // placeholder, so one image is left until the event happens.
  await act(async () => pictures().forEach((picture) => fireEvent.error(picture)));
  expect(shown()).toEqual([usualMedal]);
  await act(async () => void happen());
  expect(shown()).toEqual([banner, medal]);
});

const photo = { uri: 'file:///1.jpg' } as never;

test.each<[string, unknown, () => Promise<never[]>, string[], number]>([
  ['chosen', undefined, async () => [photo], ['file:///1.jpg'], 0],
  ['not chosen', undefined, async () => [], [], 0],
  ['out of reach', undefined, () => Promise.reject(new Error('no right')), [], 1],
  ['whose permission was cancelled', 'User did cancel', async () => [photo], [], 0],
])('a photo %s', async (_name, problem, pick, taken, prompts) => {
  // The callback gets no argument at all when there is no problem, instead of an explicit
  // undefined.
  const check = async (_kind: string, callback: PermissionCallback) => callback(...(problem ? [problem] : []));
  jest.spyOn(Permission, 'checkPermission').mockImplementation(check);
  jest.spyOn(photoLibrary, 'pick').mockImplementation(pick);
  // Forgets calls from earlier rows, which would otherwise be added to the number expected here.
  const prompt = jest.spyOn(Permission, 'turnOnPermissionSetting').mockReset();
  const photos: string[] = [];
  render(<CameraControlBar onOpenPhotoLibrary={(uri) => void photos.push(uri)} />);
  await act(async () => void fireEvent.click(screen.getByTestId(R.IDs.openPhotoLibraryButton)));
  expect(photos).toEqual(taken);
  expect(prompt).toHaveBeenCalledTimes(prompts);
});
