/*
 * Runs the camera page and the photo page as a nested stack. Both receive one host object, made of
 * the opener's parameters and a `close` that returns to the first page of the outer stack.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { useMemo } from 'react';

import { all } from '#/app/gate/feature';
import { type Screens, ScreenStack } from '#/app/gate/ScreenStack';
import type { Routes } from '#/core/navigation/routes';

import type { CameraHost } from './cameraHost';
import { MemberCardCameraView } from './MemberCardCameraView';
import { MemberCardCaptureView } from './MemberCardCaptureView';

const pages: Screens<CameraHost> = {
  CameraView: { screen: MemberCardCameraView, passes: all },
  CaptureView: { screen: MemberCardCaptureView, passes: all },
};

/** The camera for the photo by which staff recognise the member. */
export function MemberCardCameraContainer({ navigation, route }: StackScreenProps<Routes, 'MemberCardCameraScreen'>) {
  const { params } = route;
  // `close` comes after the spread, so the parameters cannot replace it. The memo keeps the host
  // the same until they change.
  const host = useMemo((): CameraHost => ({ ...params, close: () => navigation.popToTop() }), [navigation, params]);
  return <ScreenStack screens={pages} screenProps={host} />;
}
