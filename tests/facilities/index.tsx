/**
 * An app that only consists of the phone's facilities. Roads call and draw them one by one in the browser. It also
 * imports the real app, so that the phone bundles contain everything that the app can ever load.
 */
import { type ComponentType, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { startApp } from '#/app/start/startApp';
import { analytics } from '#/platform/analytics';
import { AnimationView } from '#/platform/animation';
import { announce } from '#/platform/announce';
import { brightness } from '#/platform/brightness';
import { CameraView } from '#/platform/camera';
import { capture } from '#/platform/capture';
import { Barcode, QrCode } from '#/platform/codes';
import { connectivity } from '#/platform/connectivity';
import { cookies } from '#/platform/cookies';
import { crashLog } from '#/platform/crashLog';
import { crypto } from '#/platform/crypto';
import { device } from '#/platform/device';
import { Dialog } from '#/platform/dialog';
import { openEntityFile } from '#/platform/entityFile';
import { files } from '#/platform/files';
import { moveFocus } from '#/platform/focus';
import { addFont } from '#/platform/fonts';
import { HtmlView } from '#/platform/htmlView';
import { keyValueStore } from '#/platform/keyValueStore';
import { lifecycle } from '#/platform/lifecycle';
import { links } from '#/platform/links';
import { localNotifications } from '#/platform/localNotifications';
import { MapView } from '#/platform/map';
import { os } from '#/platform/os';
import { permissions } from '#/platform/permissions';
import { photoLibrary } from '#/platform/photoLibrary';
import { Picture, pictureSize } from '#/platform/picture';
import { position } from '#/platform/position';
import { preferences } from '#/platform/preferences';
import { push } from '#/platform/push';
import { RefreshControl } from '#/platform/refreshControl';
import { remoteConfig } from '#/platform/remoteConfig';
import { mountRoot } from '#/platform/root';
import { timeToRead } from '#/platform/screenReader';
import { secureStore } from '#/platform/secureStore';
import { share } from '#/platform/share';
import { signInProviders } from '#/platform/signIn';
import { Text } from '#/platform/text';
import { touchedPlace } from '#/platform/touchedPlace';
import { VideoView } from '#/platform/video';
import { WebPage } from '#/platform/webPage';
import { edition } from '#edition';

/**
 * The keys are the names under which a script in the page reaches each facility. The Window type
 * below is derived from this object with typeof, so a new entry is typed there without another
 * change.
 */
const facilities = {
  addFont,
  analytics,
  announce,
  brightness,
  capture,
  connectivity,
  cookies,
  crashLog,
  crypto,
  device,
  files,
  keyValueStore,
  lifecycle,
  links,
  localNotifications,
  moveFocus,
  openEntityFile,
  os,
  permissions,
  photoLibrary,
  pictureSize,
  position,
  preferences,
  push,
  remoteConfig,
  secureStore,
  share,
  signInProviders,
  timeToRead,
  touchedPlace,
};
/**
 * These are drawn instead of called. The keys form the union of names that draw accepts, so a view
 * becomes drawable by adding it here.
 */
const views = {
  AnimationView,
  Barcode,
  CameraView,
  Dialog,
  HtmlView,
  MapView,
  Picture,
  QrCode,
  RefreshControl,
  Text,
  VideoView,
  WebPage,
};

type Drawing = { view: keyof typeof views; properties: object };

declare global {
  interface Window {
    facilities: typeof facilities;
    /** Draws one view over the whole page. Without a view, the page is empty again. */
    draw: (view?: keyof typeof views, properties?: object) => void;
  }
}

function Bench() {
  const [drawing, setDrawing] = useState<Drawing>();
  // Lets code outside React change the state of this component, so draw exists only once Bench has
  // rendered. draw('Text', { children: 'a' }) stores { view: 'Text', properties: { children: 'a' }
  // }, while draw() stores undefined, which leads to null below.
  window.draw = (view, properties = {}) => setDrawing(view && { view, properties });
  if (!drawing) return null;
  // The views take different props, so the cast gives them one common type. In exchange, the
  // compiler does not check that the properties fit the view.
  const View_ = views[drawing.view] as ComponentType<object>;
  // The properties are spread second, so a style among them replaces { flex: 1 } completely
  // instead of being merged with it. Drawing the same view again updates it and keeps its state;
  // an empty draw in between, once rendered, makes it start afresh.
  return (
    <View style={StyleSheet.absoluteFill}>
      <View_ {...{ style: { flex: 1 } }} {...drawing.properties} />
    </View>
  );
}

// On the web, facilities is set before the root is mounted, so it is there by the time draw is. On
// other platforms neither is set, and the real app starts.
if (os.name === 'web') {
  window.facilities = facilities;
  mountRoot('Facilities', Bench);
} else {
  startApp(edition);
}
