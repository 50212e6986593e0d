/*
 * A lint rule that asks TypeScript for the type left of `&&`, where the result is drawn, and
 * reports it if it can only be a number or nothing.
 */
import { ESLintUtils } from '@typescript-eslint/utils';
import ts from 'typescript';

/** `{rows.length && <Rows />}` draws a 0, which ends the page on phones: there, only texts may hold characters. */
export const noNumberBeforeAnd = {
  meta: {
    type: 'problem',
    schema: [],
    messages: { number: 'This draws a 0, which ends the page on phones: compare the number.' },
  },
  create(context) {
    const { getTypeAtLocation } = ESLintUtils.getParserServices(context);
    const has = (type, flags) => (type.flags & flags) !== 0;
    const drawsNothing = (type) => has(type, ts.TypeFlags.Undefined | ts.TypeFlags.Null | ts.TypeFlags.BooleanLike);
    // `number | undefined` is reported. `boolean` is a union too, but has no number in it, and
    // `number | string` passes because of its string.
    const isNumber = (type) =>
      type.isUnion()
        ? type.types.every((one) => drawsNothing(one) || isNumber(one)) && !type.types.every(drawsNothing)
        : has(type, ts.TypeFlags.NumberLike);
    return {
      ":matches(JSXExpressionContainer > LogicalExpression, LogicalExpression[right.type=/^JSX/])[operator='&&']"({
        left,
      }) {
        if (isNumber(getTypeAtLocation(left))) context.report({ node: left, messageId: 'number' });
      },
    };
  },
};
