/*
 * Shows the browser's camera in a video element, takes photos from it and reads codes in it. One
 * effect opens the stream, and ends it when `active` or `facing` changes. A second one reads the
 * same element in a loop while codes are wanted, and also accepts texts from the `scan` phone
 * event. Both keep a `left` flag, because their awaited steps can finish after the cleanup has
 * run.
 */
import { useEffect, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';

import type { CameraViewProps, CodeKind, TakenPhoto } from './camera.types';
import { onPhoneEvent } from './phoneControls.web';
import { useEffectEvent } from './useEffectEvent';

/** Milliseconds between two attempts to read a code. */
const READING_INTERVAL = 80;

function release(stream: MediaStream | undefined): void {
  stream?.getTracks().forEach((track) => track.stop());
}

async function photograph(video: HTMLVideoElement | null): Promise<TakenPhoto> {
  // The width is 0 until the stream's first data has arrived, so a photo requested too early is
  // refused as well.
  if (!video?.videoWidth) throw new Error('The camera is off.');
  const canvas = document.createElement('canvas');
  const { videoWidth: width, videoHeight: height } = video;
  Object.assign(canvas, { width, height });
  canvas.getContext('2d')?.drawImage(video, 0, 0);
  const photo = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', 0.9));
  if (!photo) throw new Error('The photo could not be written.');
  return { uri: URL.createObjectURL(photo), width, height };
}

export function CameraView(props: CameraViewProps) {
  const { ref, active, facing = 'back', codes = [], onCode, style, children } = props;
  const video = useRef<HTMLVideoElement>(null);
  // The effects reach the callbacks through this instead of depending on them, so a parent that
  // passes new functions does not restart the camera.
  const current = useEffectEvent(() => props);
  useImperativeHandle(ref, () => ({ takePhoto: () => photograph(video.current) }), []);

  useEffect(() => {
    if (!active) return;
    const screen = video.current as HTMLVideoElement;
    let stream: MediaStream | undefined;
    let left = false;
    const start = async () => {
      stream = await navigator.mediaDevices.getUserMedia({
        video: {
          facingMode: facing === 'front' ? 'user' : 'environment',
          width: { ideal: 1280 },
          height: { ideal: 720 },
        },
      });
      // The member may have left the page while the browser asked for permission.
      if (left) return release(stream);
      screen.srcObject = stream;
      await screen.play();
      if (!left) current().onReady?.();
    };
    start().catch((error: unknown) => {
      if (!left) current().onError?.(error instanceof Error ? error : new Error(String(error)));
    });
    return () => {
      left = true;
      // Stops a stream that has already arrived. If it is still undefined here, `start` releases
      // it as soon as it comes.
      release(stream);
      screen.srcObject = null;
    };
  }, [active, facing]);

  // A text is compared by its content, so a new array with the same kinds does not restart the
  // reading. `['qr', 'ean13']` becomes `qr,ean13` and is split again below. Without `onCode` it is
  // empty, and nothing is read.
  const kinds = onCode ? codes.join() : '';
  useEffect(() => {
    if (!active || !kinds) return;
    const wanted = kinds.split(',') as CodeKind[];
    let timer: ReturnType<typeof setTimeout> | undefined;
    let left = false;
    const read = async () => {
      const { readCodes } = await import('./codeReader.web');
      const screen = video.current;
      if (!left && screen && screen.readyState >= HTMLMediaElement.HAVE_CURRENT_DATA) {
        for (const { text, kind } of await readCodes(screen, wanted)) {
          if (!left) current().onCode?.(text, kind);
        }
      }
      // The pause begins after a reading has ended, so two readings never overlap, however long
      // one takes.
      if (!left) timer = setTimeout(() => void read().catch(report), READING_INTERVAL);
    };
    const report = (error: unknown) => {
      if (!left) current().onError?.(error instanceof Error ? error : new Error(String(error)));
    };
    void read().catch(report);
    // The event brings only a text, so it counts as the first wanted kind.
    const stopListening = onPhoneEvent('scan', (text) => current().onCode?.(text, wanted[0] ?? 'qr'));
    return () => {
      left = true;
      clearTimeout(timer);
      stopListening();
    };
  }, [active, kinds]);

  return (
    <View style={style}>
      <video
        ref={video}
        muted
        playsInline
        // People expect the front camera to work like a mirror. With the back camera, texts must stay readable.
        style={{ ...videoStyle, transform: facing === 'front' ? 'scaleX(-1)' : undefined }}
      />
      {children}
    </View>
  );
}

const videoStyle = { position: 'absolute', width: '100%', height: '100%', objectFit: 'cover' } as const;
