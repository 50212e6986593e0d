import { all } from '#/app/gate/feature';
import { type Screens, ScreenStack } from '#/app/gate/ScreenStack';

import { WebPageView } from './WebPageView';
import type { WebStackProps } from './webStack';

const screens: Screens<WebStackProps> = {
  WebPage: { screen: WebPageView, passes: all },
  ScanQR: { passes: all },
};

/** A web page, and the scan screen that the page can open. */
export function WebPageNavigator({ screenProps }: { screenProps: WebStackProps }) {
  return <ScreenStack screens={screens} screenProps={screenProps} />;
}
