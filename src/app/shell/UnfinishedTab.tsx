import { R } from '#/resource/registry';
import { EmptyView } from '#/uikit/page/EmptyView';

/** Stands in a tab whose feature is still to come; the bar above it has the title. */
export function UnfinishedTab() {
  return <EmptyView style={{ backgroundColor: R.Colors.background }} />;
}
