import { NavigationService } from '#/core/navigation/NavigationService';
import { R } from '#/resource/registry';
import { Icon } from '#/uikit/text/Icon';

import { TopView } from './TopView';

interface AppbarHeaderProps {
  title?: string;
  /** By default the button goes back one screen. */
  onLeftButtonPressed?: () => void;
}

/** A top bar with nothing but a title and a back button. */
export function AppbarHeader({ title, onLeftButtonPressed }: AppbarHeaderProps) {
  return (
    <TopView
      title={title}
      backgroundColor={R.Colors.navBar}
      underlineColor={R.Colors.navBarUnderline}
      leftButton={() => <Icon name={R.IconName.ic_back} size={24} color={R.Colors.navBarIcon} />}
      onLeftButtonClicked={onLeftButtonPressed ?? (() => NavigationService.goBack())}
    />
  );
}
