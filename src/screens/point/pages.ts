/*
 * Ties the route names of the point pages to the components that draw them. The bare import of the
 * layouts stands before the imports of the screens, so its module is evaluated first.
 */
import type { PageCode } from '#/app/gate/lazyPage';
// Fills the tables of layouts that editions refer to.
import '#/template/point/layouts';

import { PointView } from './card/PointView';
import { BypassCodeView } from './checkIn/BypassCodeView';
import { QRCreatorView } from './codes/QRCreatorView';
import { PointHistoryScreen } from './history/PointHistoryScreen';
import { MemberScanQRView } from './scan/MemberScanQRView';
import { StoreThankYouView } from './thankYou/StoreThankYouView';

/**
 * The keys are route names and may differ from the component's name, as `ThankYouView` does.
 */
export const pointPages: PageCode = {
  BypassCode: BypassCodeView,
  PointHistory: PointHistoryScreen,
  PointView,
  QRCreator: QRCreatorView,
  ScanQR: MemberScanQRView,
  ThankYouView: StoreThankYouView,
};
