/** A web view that stays in its place and has no access to files, other windows and the cookies of third parties. */
export const confined = {
  containerStyle: { flexGrow: 1, flexShrink: 1, flexBasis: 'auto', overflow: 'hidden' },
  style: { backgroundColor: 'transparent' },
  bounces: false,
  overScrollMode: 'never',
  automaticallyAdjustContentInsets: false,
  contentInsetAdjustmentBehavior: 'never',
  allowFileAccess: false,
  setSupportMultipleWindows: false,
  thirdPartyCookiesEnabled: false,
} as const;
