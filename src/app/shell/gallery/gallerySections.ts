/*
 * Gathers the samples that `Gallery` shows into a single list. The sections of the shared controls
 * and templates are imported one by one, while each area under `#/screens` brings a list of its
 * own, which is spread at the end. A new sample of such an area therefore belongs in that area's
 * list and needs no change here. A new shared one needs both an import and an entry, since nothing
 * is found automatically.
 */
import { activityGallery } from '#/screens/activity/gallery';
import { commerceGallery } from '#/screens/commerce/gallery';
import { couponGallery } from '#/screens/coupon/gallery';
import { developerGallery } from '#/screens/developer/gallery';
import { homeGallery } from '#/screens/home/gallery';
import { pointGallery } from '#/screens/point/gallery';
import { staffGallery } from '#/screens/staff/gallery';
import { storeGallery } from '#/screens/store/gallery';
import { balancesSection } from '#/template/point/balancesSection';
import { yorviSection } from '#/template/point/yorvi/yorviSection';
import { requireLoginSection } from '#/template/requireLoginSection';
import { stampsSection } from '#/template/stampsSection';
import { buttonsSection } from '#/uikit/buttons/buttonsSection';
import { carouselSection } from '#/uikit/carousel/carouselSection';
import { sliderSection } from '#/uikit/carousel/sliderSection';
import { codeViewsSection } from '#/uikit/codes/codeViewsSection';
import { memberCodesSection } from '#/uikit/codes/memberCodesSection';
import { contractsSection } from '#/uikit/contracts/contractsSection';
import { formControlsSection } from '#/uikit/fields/formControlsSection';
import { formFieldsSection } from '#/uikit/fields/formFieldsSection';
import { numberInputSection } from '#/uikit/fields/numberInputSection';
import { textInputsSection } from '#/uikit/fields/textInputsSection';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { gradientsSection } from '#/uikit/layout/gradientsSection';
import { panelsSection } from '#/uikit/layout/panelsSection';
import { smallViewsSection } from '#/uikit/layout/smallViewsSection';
import { inboxSection } from '#/uikit/lists/inboxSection';
import { longListSection } from '#/uikit/lists/longListSection';
import { mapMarkersSection } from '#/uikit/map/mapMarkersSection';
import { promptsSection } from '#/uikit/page/promptsSection';
import { topBarSection } from '#/uikit/page/topBarSection';
import { pickersSection } from '#/uikit/pickers/pickersSection';
import { avatarSection } from '#/uikit/pictures/avatarSection';
import { picturesSection } from '#/uikit/pictures/picturesSection';
import { pointHistorySection } from '#/uikit/points/pointHistorySection';
import { pointNumbersSection } from '#/uikit/points/pointNumbersSection';
import { popoverSection } from '#/uikit/popups/popoverSection';
import { popupSection } from '#/uikit/popups/popupSection';
import { countDownSection } from '#/uikit/progress/countDownSection';
import { progressBarSection } from '#/uikit/progress/progressBarSection';
import { progressSection } from '#/uikit/progress/progressSection';
import { refreshSection } from '#/uikit/refresh/refreshSection';
import { scrollSegmentsSection } from '#/uikit/segments/scrollSegmentsSection';
import { segmentSection } from '#/uikit/segments/segmentSection';
import { storeRowsSection } from '#/uikit/stores/storeRowsSection';
import { storesSection } from '#/uikit/stores/storesSection';
import { basicElementsSection } from '#/uikit/text/basicElementsSection';
import { IconsSection } from '#/uikit/text/iconsSection';
import { ticketsSection } from '#/uikit/tickets/ticketsSection';

/**
 * The order here is the order on the page. `Gallery` uses `name` as the React key, in the `testID`
 * and to find a single section, so a name must not appear twice, not even across the spread lists:
 * with two of the same name, `only` would show both, and React would complain about the key.
 * `Icons` is imported as a bare component, so it gets its name here: `only="Icons"` leaves just
 * this entry, with the `testID` `gallery-Icons`. The lists are copied when this module loads, so
 * entries added to them afterwards do not show up.
 */
export const gallerySections: GallerySection[] = [
  basicElementsSection,
  buttonsSection,
  textInputsSection,
  topBarSection,
  popupSection,
  popoverSection,
  memberCodesSection,
  codeViewsSection,
  progressSection,
  inboxSection,
  longListSection,
  refreshSection,
  picturesSection,
  countDownSection,
  pointHistorySection,
  pointNumbersSection,
  segmentSection,
  scrollSegmentsSection,
  carouselSection,
  sliderSection,
  requireLoginSection,
  balancesSection,
  yorviSection,
  gradientsSection,
  formFieldsSection,
  formControlsSection,
  numberInputSection,
  pickersSection,
  promptsSection,
  smallViewsSection,
  contractsSection,
  avatarSection,
  mapMarkersSection,
  ticketsSection,
  stampsSection,
  progressBarSection,
  panelsSection,
  storeRowsSection,
  storesSection,
  { name: 'Icons', Section: IconsSection },
  ...homeGallery,
  ...pointGallery,
  ...couponGallery,
  ...storeGallery,
  ...activityGallery,
  ...commerceGallery,
  ...staffGallery,
  ...developerGallery,
];
