import { R } from '#/resource/registry';
import { Layer } from '#/uikit/popups/Layer';
import { BusyCover } from '#/uikit/progress/BusyCover';

/** Over the whole app while it is being found out what becomes of the member's money. */
export function BusyLayer({ visible, label }: { visible: boolean; label: string }) {
  return (
    <Layer visible={visible} label={label}>
      <BusyCover color={R.Colors.white} dimming={0.5} />
    </Layer>
  );
}
