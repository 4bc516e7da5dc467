const A_MINUTE_S = 60;

/** What is left, in the unit that says it best. */
export const remaining = (seconds: number): { num: number; unit: 'minute' | 'second' } =>
  seconds >= A_MINUTE_S ? { num: Math.floor(seconds / A_MINUTE_S), unit: 'minute' } : { num: seconds, unit: 'second' };
