import type { Phone } from './phone';
import { isInput, isText, runsOf, textOf } from './views';

/** Faults that show on phones only. */
export function faultsOfLooks({ inSight, frameOf }: Phone): string[] {
  return inSight().flatMap((view) => {
    if (isInput(view)) return view.props.color == null ? [`the input ${view.props.testID} has no colour`] : [];
    if (!isText(view)) return [];
    const text = textOf(view).trim();
    const runs = runsOf(view).filter((run) => run.text.trim());
    const faults: string[] = [];
    // Without one it follows the phone's theme: white on white in the dark.
    if (runs.some(({ color }) => color == null)) faults.push(`"${text}" has no colour`);
    const needed = Math.max(0, ...runs.map(({ lineHeight }) => lineHeight));
    // A text that adjusts its size to its width shrinks to the height of its box as well.
    if (view.props.adjustsFontSizeToFit && frameOf(view).height < needed * 0.95) {
      faults.push(`"${text}" needs ${Math.ceil(needed)} points of height and has ${frameOf(view).height}`);
    }
    return faults;
  });
}
