import { R } from '#/resource/registry';
import { EmptyView } from '#/uikit/page/EmptyView';

/** Takes the place of an empty staff list. */
export function NoStaff() {
  const { grey30: backgroundColor, grey50 } = R.Colors;
  return (
    <EmptyView
      icon={R.IconName.ic_maid_empty}
      text={R.I18n.t('empty_staff')}
      color={grey50}
      style={{ backgroundColor }}
    />
  );
}
