import { lazyPage } from '#/app/gate/lazyPage';
import { NavigationService } from '#/core/navigation/NavigationService';
import { R } from '#/resource/registry';
import { Page } from '#/uikit/page/Page';

const Order = lazyPage('RewardUsageFreeShoppingOrder');

/** The order of goods, which counts on a bar above it. It has steps of its own, through which the way back leads. */
export function OrderPage(props: object) {
  return (
    <Page title={R.I18n.t('exchange_title')} onBack={NavigationService.goBack}>
      <Order {...props} />
    </Page>
  );
}
