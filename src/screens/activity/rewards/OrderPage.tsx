import { lazyPage } from '#/app/gate/lazyPage';
import { NavigationService } from '#/core/navigation/NavigationService';
import { R } from '#/resource/registry';
import { Page } from '#/uikit/page/Page';

const Order = lazyPage('RewardUsageFreeShoppingOrder');

/** The order of goods has no top bar, so this page adds one. "Back" first goes through the steps of the order. */
export function OrderPage(props: object) {
  return (
    <Page title={R.I18n.t('exchange_title')} onBack={NavigationService.goBack}>
      <Order {...props} />
    </Page>
  );
}
