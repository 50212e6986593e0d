/*
 * Fills the place of missing contents with an icon and a text, on a background that the caller's
 * style can override.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import { EmptyView } from '#/uikit/page/EmptyView';
import { Icon } from '#/uikit/text/Icon';

/** Says that there are no contents, and how to refresh the page. */
export function CMSEmpty({ style }: { style?: StyleProp<ViewStyle> }) {
  // The original home icon is used only if the icon font has it; otherwise the general one takes
  // its place.
  const { ic_home_origin, ic_home } = R.IconName;
  return (
    <View
      testID={R.IDs.campaignEmptyView}
      style={[{ backgroundColor: R.Colors.campaignBackground, flex: 1, minHeight: R.Dimens.MAX_WIDTH }, style]}
    >
      <EmptyView
        icon={Icon.hasIcon(ic_home_origin) ? ic_home_origin : ic_home}
        text={R.I18n.t('cms_empty') + R.I18n.t('pull_request_when_empty')}
      />
    </View>
  );
}
