import type { EnvironmentConfig } from '#/resource/environment';
import type { LayoutTable } from '#/resource/layout';
import type { AppResources } from '#/resource/registry';
import type { TemplateLayouts } from '#/resource/templateLayouts';
import type { T } from '#/template/registry';

interface TemplateFor {
  splashLayout: typeof T.Splash;
  pointLayout: typeof T.Point;
  subscriptionDetailLayout: typeof T.SubscriptionDetail;
  subscriptionListLayout: typeof T.SubscriptionList;
  subscriptionMainLayout: typeof T.SubscriptionMain;
  storeDetailLayout: typeof T.StoreDetail;
  requireLoginLayout: typeof T.RequireLogin;
  rewardLayout: typeof T.Reward;
}

/** `LayoutTable`, but each template's own slots are known. */
type EditionLayout = Omit<Partial<LayoutTable>, keyof TemplateLayouts> & {
  [Choice in keyof TemplateLayouts]?: Partial<TemplateFor[Choice]['Template']>;
};

/** Turns the core into the app of one chain. */
export interface Edition {
  /** The app's name. In lower case, it is also the scheme of the app's links. */
  name: string;
  resources: Omit<AppResources, 'Layout'> & { Layout?: EditionLayout };
  config: EnvironmentConfig;
  /** Shown to developers who choose between several editions. */
  version?: string;
}

export interface Editions {
  currentApp: Edition;
  /** Only for builds with several editions: all of them. */
  listResource?: readonly Edition[];
}
