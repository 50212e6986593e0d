import { type Screens, ScreenStack } from '#/app/gate/ScreenStack';

import { ContractView } from './ContractView';

const pages: Screens = { ContractScreen: { screen: ContractView }, PolicyView: {} };

/** The member's contracts, and the conditions for ending one. */
export const ContractContainer = () => <ScreenStack screens={pages} />;
