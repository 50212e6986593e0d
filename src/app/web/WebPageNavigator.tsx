import { type Screens, ScreenStack } from '../shell/ScreenStack';
import { WebPageView } from './WebPageView';
import { scanPage, type WebStackProps } from './webStack';

const screens: Screens<WebStackProps> = {
  WebPage: { screen: WebPageView, passes: (screenProps) => screenProps },
  ScanQR: scanPage,
};

/** A web page, and above it the scan screen that the page may ask for. */
export function WebPageNavigator({ screenProps }: { screenProps: WebStackProps }) {
  return <ScreenStack screens={screens} screenProps={screenProps} />;
}
