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
    const isEmpty = (type) => has(type, ts.TypeFlags.Undefined | ts.TypeFlags.Null);
    const isNumber = (type) =>
      type.isUnion()
        ? type.types.every((one) => isEmpty(one) || isNumber(one)) && !type.types.every(isEmpty)
        : has(type, ts.TypeFlags.NumberLike);
    return {
      "JSXExpressionContainer > LogicalExpression[operator='&&']"({ left }) {
        if (isNumber(getTypeAtLocation(left))) context.report({ node: left, messageId: 'number' });
      },
    };
  },
};
