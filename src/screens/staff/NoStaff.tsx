import { R } from '#/resource/registry';
import { EmptyView } from '#/uikit/page/EmptyView';

/** Where nobody of the staff is shown yet. */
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
