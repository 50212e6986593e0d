import { R } from '#/resource/registry';
import { Layer } from '#/uikit/popups/Layer';
import { BusyCover } from '#/uikit/progress/BusyCover';

/** Blocks the whole app while the platform is asked about a payment or a cancellation. */
export function BusyLayer({ visible, label }: { visible: boolean; label: string }) {
  return (
    <Layer visible={visible} label={label}>
      <BusyCover color={R.Colors.white} dimming={0.5} />
    </Layer>
  );
}
