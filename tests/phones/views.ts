import type { Value } from './engine';

/** What the app draws, as the native side gets it. A change makes a new view with the same tag. */
export interface View {
  tag: number;
  kind: string;
  props: Value;
  /** React's own, by which events reach the component. */
  handle: unknown;
  children: View[];
}

/** A part of a text in one style. */
export interface Run {
  text: string;
  size: number;
  lineHeight: number;
  color?: unknown;
}

const USUAL_SIZE = 14;
/** Of a line without a height of its own, in the app's fonts. */
const LINE_FOR_SIZE = 1.45;

export const isText = ({ kind }: View) => kind === 'RCTText';
export const isInput = ({ kind }: View) => kind.includes('TextInput');

/** A text in parts; each has from the texts around it what it does not say itself. */
export function runsOf({ kind, props, children }: View, around?: Run): Run[] {
  if (kind === 'RCTRawText') return [{ ...around!, text: String(props.text ?? '') }];
  const size = props.fontSize ?? around?.size ?? USUAL_SIZE;
  const lineHeight = props.lineHeight ?? (props.fontSize ? undefined : around?.lineHeight) ?? size * LINE_FOR_SIZE;
  const own = { text: props.text || props.placeholder || '', size, lineHeight, color: props.color ?? around?.color };
  return children.length > 0 ? children.flatMap((child) => runsOf(child, own)) : [own];
}

/** What a text or an input says; nothing for other views. */
export const textOf = (view: View): string =>
  isText(view) || isInput(view) ? runsOf(view).reduce((text, run) => text + run.text, '') : '';
