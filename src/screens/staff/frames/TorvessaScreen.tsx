/*
 * Runs the frame camera: a stack with a camera page and a photo page, and below it the frame strip
 * and the buttons for the page in front. State lives here and reaches the pages through the host
 * object, while the pages report permission and focus back. A photo, taken or picked from the
 * library, opens the photo page. From there the picture is drawn, saved and perhaps shared, and
 * then the camera page returns.
 */
import { useCallback, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { all } from '#/app/gate/feature';
import { type Screens, ScreenStack, type StackHandle } from '#/app/gate/ScreenStack';
import { Toast } from '#/core/handles/toast';
import { sleep } from '#/core/utils/waiting';
import type { CameraHandle, CameraViewProps, TakenPhoto } from '#/platform/camera.types';
import { capture } from '#/platform/capture';
import { logFailure } from '#/store/thunk';
import { FetchedPlace, useFailureNotice } from '#/uikit/lists/FetchedList';
import { Page } from '#/uikit/page/Page';
import { CameraControlBar } from '#/uikit/pictures/CameraControlBar';

import { savePhoto, sharePhoto } from '../photos';
import { CaptureView } from './CaptureView';
import type { FramesHost } from './framesHost';
import { FrameStrip } from './FrameStrip';
import { StudioButtons } from './StudioButtons';
import { StudioView } from './StudioView';
import { type CameraFrame, useCameraFrames } from './useCameraFrames';

const screens: Screens<FramesHost> = {
  Capture: { screen: CaptureView, passes: all },
  Studio: { screen: StudioView, passes: all },
};

const QUALITY = 0.9;
/** Lets the button show that it is busy before the picture is drawn. */
const DRAWN_AFTER = 100;

/** Runs one task at a time. Presses during a task are ignored. */
function useWork<Name extends string>() {
  const [busyWith, setBusyWith] = useState<Name>();
  // A ref beside the state, because state changes only with the next render. Two quick presses
  // would both still see the old state, but the second one sees the ref.
  const isBusy = useRef(false);
  const run = async (name: Name, work: () => Promise<void>) => {
    if (isBusy.current) return;
    isBusy.current = true;
    setBusyWith(name);
    // A task that fails still frees the buttons. Its error goes on to the caller of run.
    try {
      await work();
    } finally {
      isBusy.current = false;
      setBusyWith(undefined);
    }
  };
  return { busyWith, run };
}

/** A camera is not ready right after it has been opened. Until it is, taking a photo fails. */
const RETRY_AFTER = 300;
/**
 * Counts the first try too: ten tries have nine pauses of 300 ms between them, so the pauses add
 * up to 2.7 seconds before the error gets out.
 */
const ATTEMPTS = 10;

/**
 * Without a camera the result is undefined at once, with no retry. Only a takePhoto that throws is
 * tried again.
 */
async function photograph(camera: CameraHandle | null, attempts = ATTEMPTS): Promise<TakenPhoto | undefined> {
  try {
    return await camera?.takePhoto();
  } catch (error) {
    if (attempts === 1) throw error;
    await sleep(RETRY_AFTER);
    return photograph(camera, attempts - 1);
  }
}

/** A camera that puts one of the retailer's frames around a photo. */
export function TorvessaScreen() {
  const { frames, query } = useCameraFrames();
  useFailureNotice(query, frames.length > 0);
  const [frame, setFrame] = useState<CameraFrame>();
  const [photo, setPhoto] = useState('');
  const [facing, setFacing] = useState<CameraViewProps['facing']>('back');
  const [isCameraAllowed, setCameraAllowed] = useState(false);
  const [isStudio, setStudio] = useState(false);
  const stack = useRef<StackHandle>(null);
  const camera = useRef<CameraHandle>(null);
  const composition = useRef<View>(null);
  // One runner for all three tasks, so a save cannot start while a photo is still being taken.
  const { busyWith, run } = useWork<'photo' | 'save' | 'share'>();

  // The retailer may have removed the chosen frame.
  const chosen = frames.find(({ id }) => id === frame?.id);
  // Refs and state setters keep their identity, so just the three values that change are
  // dependencies. The memo spares the pages a new host when something else changes, such as
  // busyWith.
  const host = useMemo<FramesHost>(
    () => ({
      frame: chosen,
      photo,
      facing,
      camera,
      onCameraAllowed: setCameraAllowed,
      composition,
      onStudio: setStudio,
    }),
    [chosen, photo, facing],
  );

  // Serves the camera and the library alike.
  const openStudio = useCallback((uri: string) => {
    setPhoto(uri);
    stack.current?.navigate('Studio');
  }, []);

  const takePhoto = () =>
    run('photo', async () => {
      // Checked before the retries, which would otherwise keep the buttons busy for a camera that
      // may not be used.
      if (!isCameraAllowed) return;
      try {
        const taken = await photograph(camera.current);
        // In the meantime the member may have chosen a photo from the library.
        if (taken && !stack.current?.getState()?.index) openStudio(taken.uri);
      } catch (error) {
        logFailure('takePhoto', error);
        Toast.tell('error_has_occurred');
      }
    });

  // Being async, it turns a missing view into a rejected promise, so callers meet a single kind of
  // failure.
  const draw = async () => {
    if (!composition.current) throw new Error('Nothing to draw');
    return capture(composition.current, QUALITY);
  };
  const goBack = () => {
    // The member may have gone back already.
    if (stack.current?.getState()?.index) stack.current.goBack();
  };
  const save = (isShared: boolean) =>
    run(isShared ? 'share' : 'save', async () => {
      await sleep(DRAWN_AFTER);
      // Saving and sharing both ask for the file, but the first request keeps its promise and the
      // second gets the same one. The picture is drawn once, and both use the same file.
      let drawn: Promise<string> | undefined;
      const getFile = () => (drawn ??= draw());
      // If saving does not succeed, nothing is shared and the photo page stays open. The same page
      // stays if sharing does not succeed.
      if (!(await savePhoto(getFile))) return;
      if (!isShared || (await sharePhoto(getFile))) goBack();
    });

  // The photo buttons know no 'photo' task, so it is turned into undefined for them. A press
  // during it is still ignored by run.
  return (
    <Page backgroundColor="white">
      <View style={styles.pages}>
        <ScreenStack ref={stack} screens={screens} screenProps={host} />
      </View>
      <FrameStrip frames={frames} current={chosen} onChoose={setFrame} empty={<FetchedPlace isLow query={query} />} />
      {isStudio ? (
        <StudioButtons
          busyWith={busyWith === 'photo' ? undefined : busyWith}
          onSave={() => void save(false)}
          onShare={() => void save(true)}
        />
      ) : (
        <CameraControlBar
          onTakePicture={() => void takePhoto()}
          onChangeCamera={() => setFacing(facing === 'back' ? 'front' : 'back')}
          onOpenPhotoLibrary={openStudio}
        />
      )}
    </Page>
  );
}

const styles = StyleSheet.create({ pages: { flex: 1 } });
