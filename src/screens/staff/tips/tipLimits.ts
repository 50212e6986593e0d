import type { TipValidation } from '#/store/memberRecords';

const NO_LIMITS: TipValidation = { minimumPerTime: 0, maximumPerTime: 0, unit: 0 };

export interface TipRange {
  min: number;
  max: number;
  unit: number;
  canGive: boolean;
  /** The rule allows tips, but the member has too few points. */
  lacksPoints: boolean;
}

/** The amounts that the member can give. Without a rule, there are none. */
export function tipRange(
  balance: number,
  { minimumPerTime, maximumPerTime, unit }: TipValidation = NO_LIMITS,
): TipRange {
  const isRuled = minimumPerTime !== 0 && maximumPerTime !== 0 && unit !== 0;
  const lacksPoints = isRuled && balance < minimumPerTime;
  const max = Math.min(balance, maximumPerTime);
  return { min: minimumPerTime, max, unit, canGive: isRuled && !lacksPoints, lacksPoints };
}
