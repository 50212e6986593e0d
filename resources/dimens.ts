/*
 * Gives the edition's sizes, two of which shrink on compact screens.
 */
import { R, type AppResources } from '#/resource/registry';

/**
 * Read once at import; true picks 60 and 20, false 76 and 24.
 */
const compact = R.Dimens.isRatioEqualOrSmallerThanNormal;

export const dimens = {
  LoginHeaderRatio: 0.75,
  signatureFontSize: 10,
  homeBottomHeigth: compact ? 60 : 76,
  homeBottomButtonFontSize: 12,
  homeBottomButtonsFontSize: 12,
  validDateFontSize: 12,
  visitedUnitTextFontSize: compact ? 20 : 24,
  widthCircularProgress: 4.5,
  PointExchangeButtonFontSize: 12,
} satisfies AppResources['Dimens'];
