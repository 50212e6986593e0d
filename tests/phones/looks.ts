import type { Phone } from './phone';
import { isInput, isText, runsOf, textOf } from './views';

/** Faults that are only visible on phones. */
export function faultsOfLooks({ inSight, frameOf }: Phone): string[] {
  return inSight().flatMap((view) => {
    if (isInput(view)) return view.props.color == null ? [`the input ${view.props.testID} has no colour`] : [];
    if (!isText(view)) return [];
    const text = textOf(view).trim();
    const runs = runsOf(view).filter((run) => run.text.trim());
    const faults: string[] = [];
    // A text without a colour follows the phone's theme. In dark mode, it would be white on white.
    if (runs.some(({ color }) => color == null)) faults.push(`"${text}" has no colour`);
    const needed = Math.max(0, ...runs.map(({ lineHeight }) => lineHeight));
    // A text that adjusts its size to its width also shrinks to the height of its box.
    if (view.props.adjustsFontSizeToFit && frameOf(view).height < needed * 0.95) {
      faults.push(`"${text}" needs ${Math.ceil(needed)} points of height and has ${frameOf(view).height}`);
    }
    return faults;
  });
}
