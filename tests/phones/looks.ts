import type { Phone } from './phone';
import { insets, screen } from './renderer';
import { isInput, isShown, isText, runsOf, textOf, type View } from './views';

/** Faults that are only visible on phones. */
export function faultsOfLooks(phone: Phone): string[] {
  const { inSight, frameOf } = phone;
  const ofTexts = inSight().flatMap((view) => {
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
  return [...ofTexts, ...coveredByBar(phone)];
}

const nameOf = (view: View): string =>
  view.props.accessibilityLabel || view.props.testID || textOf(view) || view.children.map(nameOf).join('');

/** What stays under the phone's own bar, even if the member scrolls to the end. */
function coveredByBar({ inSight, frameOf }: Phone): string[] {
  const faults: string[] = [];
  const look = (view: View, scrolled: number): void => {
    const { pageY, height } = frameOf(view);
    const covered = Math.round(pageY + height - scrolled - (screen.height - insets.bottom));
    const isButton = view.props.accessible && view.props.onClick;
    if (covered > 0 && height > 0 && (isButton || isText(view) || isInput(view))) {
      return void faults.push(`the phone's bar covers ${covered} points of "${nameOf(view)}"`);
    }
    // On iPhones, the control for the pull to refresh comes before the content.
    const content = view.kind === 'RCTScrollView' && !view.props.horizontal && view.children.at(-1);
    const rest = content ? Math.max(0, frameOf(content).height - height) : 0;
    view.children.filter(isShown).forEach((child) => look(child, scrolled + rest));
  };
  const [app] = inSight();
  if (app) look(app, 0);
  return faults;
}
