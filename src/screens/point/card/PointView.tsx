/*
 * Wraps the card in the provider of the point accounts and puts that pair behind the login check,
 * which gets its messages and icons here.
 */
import { CheckLoginWrapper } from '#/app/gate/CheckLoginWrapper';
import { PointAccountsProvider } from '#/uikit/points/PointAccounts';

import { PointCard } from './PointCard';

type PointViewProps = Parameters<typeof PointCard>[0];

/**
 * The provider has to be outside PointCard, so that hooks called in PointCard itself can reach it.
 */
function BoundCard(props: PointViewProps) {
  const { onChangeRetailer, closePinCallback } = props.screenProps;
  return (
    <PointAccountsProvider onChangeRetailer={onChangeRetailer} onBalanceRise={closePinCallback}>
      <PointCard {...props} />
    </PointAccountsProvider>
  );
}

/** The first page of the point tab. */
export const PointView = CheckLoginWrapper(BoundCard, {
  message: 'requireLoginPointText',
  icon: ['ic_point_origin', 'ic_point'],
  addRetailerMessage: 'requireRegisterPointText',
});
