/*
 * Maps the route names of the card pages to the components that draw them. Several names may lead
 * to one component, so a change to MemberCardDetailView shows on the routes MemberCardDetail,
 * ProductDetail and SubscriptionDetail alike. The layouts import binds no name and runs only for
 * its effect, so it must stay although nothing here refers to it.
 */
import type { PageCode } from '#/app/gate/lazyPage';
// Fills the tables of layouts. The edition has already chosen from them.
import '#/template/memberCards/layouts';

import { ContractContainer } from '../contracts/ContractScreen';
import { MemberCardCameraContainer } from '../facePhoto/MemberCardCameraContainer';
import { RaroziRavaSettingScreen } from '../orderStatus/RaroziRavaSettingScreen';
import { MemberCardProductList, SubscriptionBrandsScreen } from './BrandPages';
import { MemberCardListView, MemberCardSubscriptionCategory } from './CataloguePages';
import { MemberCardContainer } from './MemberCardContainer';
import { MemberCardDetailView } from './MemberCardDetailView';
import { MemberCardTab } from './MemberCardTab';
import { SubscriptionFlow } from './SubscriptionFlow';
import { SubscriptionListView } from './SubscriptionListView';
import { MemberCardUsingScreen } from './UsingScreen';

/**
 * Entries in shorthand take the component's own name as the route name, so renaming such an import
 * also renames the route.
 */
export const cardPages: PageCode = {
  MEMBER_CARD: MemberCardTab,
  MemberCardUsingScreen,
  MemberCardCameraScreen: MemberCardCameraContainer,

  // The catalogue, above the tabs and as a page of the home.
  MemberCardScreen: MemberCardContainer,
  MemberCard: MemberCardContainer,
  MemberCardCategory: MemberCardSubscriptionCategory,
  MemberCardList: MemberCardListView,
  MemberCardDetail: MemberCardDetailView,

  SubscriptionFlow,
  SelectBrand: SubscriptionBrandsScreen,
  ProductList: MemberCardProductList,
  ProductDetail: MemberCardDetailView,
  SubscriptionDetail: MemberCardDetailView,
  SubscriptionMain: SubscriptionListView,

  ContractScreen: ContractContainer,
  RaroziRavaSettingScreen,
};
