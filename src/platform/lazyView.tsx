import { type ComponentType, lazy, Suspense } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

/**
 * A view whose library is loaded when it is first drawn, so that the app's start does not pay for it. Until then
 * an empty box of the same style keeps its place.
 */
export function lazyView<Props extends { style?: StyleProp<ViewStyle> }>(
  load: () => Promise<ComponentType<Props>>,
): ComponentType<Props> {
  const Loaded = lazy(async () => ({ default: (await load()) as ComponentType<object> }));
  return function LazyView(props: Props) {
    return (
      <Suspense fallback={<View style={props.style} />}>
        <Loaded {...props} />
      </Suspense>
    );
  };
}
