/** When a block of a home page is hidden. */
export const HiddenWhens = {
  NOT_LOGIN: 'not_login',
  LOGIN: 'login',
} as const;

export type HiddenWhen = (typeof HiddenWhens)[keyof typeof HiddenWhens];

/** One block of a home page. The home screen's block table says what its name stands for. */
export interface HomeLayoutNode {
  name: string;
  /** Tells siblings of one name apart. */
  key?: string | number;
  /** Laid over the block table's own properties; may hold further nodes, which the block itself builds. */
  props?: Readonly<Record<string, unknown>>;
  hiddenWhens?: readonly HiddenWhen[];
  children?: readonly (HomeLayoutNode | string)[];
}

/** The page of one home-kind tab. Without a tree of their own, signed-out members get the default one. */
export interface HomeTabLayout {
  default: HomeLayoutNode;
  notlogin?: HomeLayoutNode;
}
