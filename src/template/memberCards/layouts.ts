import { SubscriptionDetail } from '../SubscriptionDetail';
import { SubscriptionList } from '../SubscriptionList';
import { SubscriptionMain } from '../SubscriptionMain';
import { detailLayouts } from './detail';
import { listLayouts } from './list';
import { Default } from './main/Default';
import { GORVENT } from './main/GORVENT';
import { LURVO } from './main/LURVO';
import { MARLUNE } from './main/MARLUNE';

function fill<Tables extends Record<string, object>>(
  tables: Tables,
  layouts: { [Name in keyof Tables]: Tables[Name] },
) {
  for (const name of Object.keys(tables)) Object.assign(tables[name]!, layouts[name]);
}

/** Fills the tables of layouts, from which the edition has already chosen. Import this file to draw member cards. */
fill(SubscriptionDetail.Layout, detailLayouts);
fill(SubscriptionList.Layout, listLayouts);
fill(SubscriptionMain.Layout, { Default, GORVENT, LURVO, MARLUNE });
