import type { DeviceMeasures } from '#/resource/deviceMeasures';

export type SizeClass = 'small' | 'normal' | 'large' | 'xlarge';

type ClassValues<T> = Partial<Record<SizeClass | 'default', T>>;

/** The classes that the device belongs to. If there are several, the last one wins. */
type Classes = Partial<Record<SizeClass, boolean>>;

/** Picks the value for the device's class. */
export interface SizeSelector {
  <T>(values: ClassValues<T> & { default: T }): T;
  <T>(values: ClassValues<T>): T | undefined;
}

export interface SizeSelectorWithClasses {
  <T>(values: ClassValues<T> & { default: T }, classes?: Classes): T;
  <T>(values: ClassValues<T>, classes?: Classes): T | undefined;
}

/** If the table has no value for a class, `default` is used, never the value of a neighbouring class. */
function select<T>(values: ClassValues<T>, classes: Classes): T | undefined {
  let selected = values.default;
  for (const name of Object.keys(classes) as SizeClass[]) {
    if (classes[name] && Object.hasOwn(values, name)) selected = values[name];
  }
  return selected;
}

/**
 * Selectors by the size of the device. They call `measure` each time, because windows change. `atStart` is the
 * measurement from the start of the app.
 */
export function createSizeSelectors(measure: () => DeviceMeasures, atStart: DeviceMeasures) {
  const startHeight = atStart.window.height - atStart.statusBar;

  /** On Android this uses the window's height at start-up, because the window shrinks when the keyboard opens. */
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

  /** By screen width. A width of exactly 360 is small here, but normal in `DeviceSize`. */
  function DeviceWidth<T>(values: ClassValues<T>, classes?: Classes): T | undefined {
    const { width } = measure().screen;
    return select(values, classes ?? { small: width <= 360, normal: width > 360 && width < 400, large: width >= 400 });
  }

  /** By aspect ratio. The longest screens use `large` if the table has no `xlarge`. */
  function DeviceRatio<T>(values: ClassValues<T>): T | undefined {
    const r = ratio(measure());
    return select(values, {
      small: r <= 1.775,
      normal: r > 1.775 && r < 1.9,
      large: r >= 1.9 && (r < 2.1 || !values.xlarge),
      xlarge: r >= 2.1,
    });
  }

  /** By screen width. Short screens are small, whatever their width. */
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
