import type { Value } from './engine';

/** What the app draws, as the native side receives it. Each change makes a new view with the same tag. */
export interface View {
  tag: number;
  kind: string;
  props: Value;
  /** Belongs to React. Events reach the component through it. */
  handle: unknown;
  children: View[];
}

/** A part of a text that has one style. */
export interface Run {
  text: string;
  size: number;
  lineHeight: number;
  color?: unknown;
}

const USUAL_SIZE = 14;
/** The line height of texts that do not set one, as a multiple of their size in the app's fonts. */
const LINE_FOR_SIZE = 1.45;

/** Whether members and screen readers find this view, and all that is in it. */
export const isShown = ({ props }: View) =>
  props.display !== 'none' &&
  props.opacity !== 0 &&
  props.importantForAccessibility !== 'no-hide-descendants' &&
  !props.accessibilityElementsHidden;

/** The view and all that is inside it. */
export const within = (view: View): View[] => [view, ...view.children.flatMap(within)];

export const isText = ({ kind }: View) => kind === 'RCTText';
export const isInput = ({ kind }: View) => kind.includes('TextInput');

/** The parts of a text. What a part does not set itself, it inherits from the texts around it. */
export function runsOf({ kind, props, children }: View, around?: Run): Run[] {
  if (kind === 'RCTRawText') return [{ ...around!, text: String(props.text ?? '') }];
  const size = props.fontSize ?? around?.size ?? USUAL_SIZE;
  const lineHeight = props.lineHeight ?? (props.fontSize ? undefined : around?.lineHeight) ?? size * LINE_FOR_SIZE;
  const own = { text: props.text || props.placeholder || '', size, lineHeight, color: props.color ?? around?.color };
  return children.length > 0 ? children.flatMap((child) => runsOf(child, own)) : [own];
}

/** The text of a text view or an input. Empty for other views. */
export const textOf = (view: View): string =>
  isText(view) || isInput(view) ? runsOf(view).reduce((text, run) => text + run.text, '') : '';
