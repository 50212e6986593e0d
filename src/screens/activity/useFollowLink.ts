import { useMainScreen } from '#/app/gate/shell';
import { Communication } from '#/core/communication';
import { isPlainLink } from '#/core/utils/links';

/** The one link of the app's own that a text from outside may hold. */
const STORE_LIST = 'app://store_list';

/** Follows a tapped link of a message or of a reward's description. */
export function useFollowLink(): (url: string) => void {
  const main = useMainScreen();
  return (url) => {
    if (url.includes(STORE_LIST)) {
      main?.current?.comeToFront();
      main?.current?.switchTab('STORES');
    } else if (isPlainLink(url)) Communication.launchURL(url);
  };
}
