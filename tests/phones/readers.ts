import type { Phone } from './phone';
import { isText, textOf, type View, within } from './views';

const textsIn = (view: View): string => within(view).map(textOf).join(' ').trim();

/** What the screen readers of phones would leave out or say wrongly, although browsers understand it. */
export function faultsForReaders({ inSight, platform }: Phone): string[] {
  return inSight().flatMap((view) => {
    const { accessible, accessibilityState, accessibilityRole, role = accessibilityRole } = view.props;
    const faults: string[] = [];
    if (isText(view) && view.props['aria-live'])
      faults.push(`"${textOf(view)}" changes silently: texts have no aria-live`);
    if (platform === 'ios' && role === 'slider') faults.push(`"${view.props.accessibilityLabel}" cannot be adjusted`);
    // They add that it is disabled, as if the text itself were of no use.
    if (accessible && accessibilityState?.disabled && !role && textsIn(view))
      faults.push(`"${textsIn(view)}" is disabled`);
    return faults;
  });
}
