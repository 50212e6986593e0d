import type { DeviceMeasures } from '#/resource/deviceMeasures';

export type SizeClass = 'small' | 'normal' | 'large' | 'xlarge';

type ClassValues<T> = Partial<Record<SizeClass | 'default', T>>;

/** Which classes hold for the device. Where several do, the last one named wins. */
type Classes = Partial<Record<SizeClass, boolean>>;

/** Picks from a small table the value of the device's class. */
export interface SizeSelector {
  <T>(values: ClassValues<T> & { default: T }): T;
  <T>(values: ClassValues<T>): T | undefined;
}

export interface SizeSelectorWithClasses {
  <T>(values: ClassValues<T> & { default: T }, classes?: Classes): T;
  <T>(values: ClassValues<T>, classes?: Classes): T | undefined;
}

/** A class that the table lacks falls back to `default`, never to its neighbour. */
function select<T>(values: ClassValues<T>, classes: Classes): T | undefined {
  let selected = values.default;
  for (const name of Object.keys(classes) as SizeClass[]) {
    if (classes[name] && Object.hasOwn(values, name)) selected = values[name];
  }
  return selected;
}

/**
 * The selectors by the device's size. `measure` is asked at each call, since windows change; `atStart` holds
 * what was measured when the dimensions were made.
 */
export function createSizeSelectors(measure: () => DeviceMeasures, atStart: DeviceMeasures) {
  const startHeight = atStart.window.height - atStart.statusBar;

  /** An Android window keeps its first height: it shrinks when the keyboard opens. */
  const ratio = ({ branch, screen }: DeviceMeasures): number =>
    (branch === 'android' ? atStart.window.height : screen.height) / screen.width;

  /** By window height. */
  function DeviceHeight<T>(values: ClassValues<T>, classes?: Classes): T | undefined {
    const { window, statusBar } = measure();
    const height = window.height - statusBar;
    return select(
      values,
      classes ?? {
        small: height < 641,
        normal: height >= 641 && height < 681,
        large: height >= 681 && height < 896,
        xlarge: height >= 896,
      },
    );
  }

  /** By screen width. A width of exactly 360 is small here, but normal to `DeviceSize`. */
  function DeviceWidth<T>(values: ClassValues<T>, classes?: Classes): T | undefined {
    const { width } = measure().screen;
    return select(values, classes ?? { small: width <= 360, normal: width > 360 && width < 400, large: width >= 400 });
  }

  /** By aspect ratio. `large` also serves the longest screens where the table has nothing for `xlarge`. */
  function DeviceRatio<T>(values: ClassValues<T>): T | undefined {
    const r = ratio(measure());
    return select(values, {
      small: r <= 1.775,
      normal: r > 1.775 && r < 1.9,
      large: r >= 1.9 && (r < 2.1 || !values.xlarge),
      xlarge: r >= 2.1,
    });
  }

  /** By screen width, where short screens count as small whatever their width. */
  function DeviceSize<T>(values: ClassValues<T>): T | undefined {
    const measures = measure();
    const { width } = measures.screen;
    const short = ratio(measures) <= 1.775;
    return select(values, {
      small: width < 360 || short,
      normal: width >= 360 && width < 400 && !short,
      large: width >= 400 && !short,
    });
  }

  /** By the window height at start-up, in classes that suit the home page. */
  function SubscriptionDynamicDeviceHeight<T>(values: ClassValues<T>): T | undefined {
    return select(values, {
      small: startHeight <= 640,
      normal: startHeight > 640 && startHeight <= 740,
      large: startHeight > 740 && startHeight < 896,
      xlarge: startHeight >= 896,
    });
  }

  return {
    DeviceRatio: DeviceRatio as SizeSelector,
    DeviceHeight: DeviceHeight as SizeSelectorWithClasses,
    DeviceWidth: DeviceWidth as SizeSelectorWithClasses,
    DeviceSize: DeviceSize as SizeSelector,
    SubscriptionDynamicDeviceHeight: SubscriptionDynamicDeviceHeight as SizeSelector,
  };
}
