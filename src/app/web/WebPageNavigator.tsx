import { all } from '#/app/gate/feature';

import { type Screens, ScreenStack } from '../gate/ScreenStack';
import { WebPageView } from './WebPageView';
import type { WebStackProps } from './webStack';

const screens: Screens<WebStackProps> = {
  WebPage: { screen: WebPageView, passes: all },
  ScanQR: { passes: all },
};

/** A web page, and above it the scan screen that the page may ask for. */
export function WebPageNavigator({ screenProps }: { screenProps: WebStackProps }) {
  return <ScreenStack screens={screens} screenProps={screenProps} />;
}
