import type { TipValidation } from '#/core/handles/state';

const NO_LIMITS: TipValidation = { minimumPerTime: 0, maximumPerTime: 0, unit: 0 };

export interface TipRange {
  min: number;
  max: number;
  unit: number;
  canGive: boolean;
  /** The member may give, but has too little. */
  lacksPoints: boolean;
}

/** Without a rule, nothing can be given. */
export function tipRange(
  balance: number,
  { minimumPerTime, maximumPerTime, unit }: TipValidation = NO_LIMITS,
): TipRange {
  const isRuled = minimumPerTime !== 0 && maximumPerTime !== 0 && unit !== 0;
  const lacksPoints = isRuled && balance < minimumPerTime;
  const max = Math.min(balance, maximumPerTime);
  return { min: minimumPerTime, max, unit, canGive: isRuled && !lacksPoints, lacksPoints };
}
