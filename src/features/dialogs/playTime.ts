const A_MINUTE_S = 60;

/** The remaining time in minutes or, at the end, in seconds. */
export const remaining = (seconds: number): { num: number; unit: 'minute' | 'second' } =>
  seconds >= A_MINUTE_S ? { num: Math.floor(seconds / A_MINUTE_S), unit: 'minute' } : { num: seconds, unit: 'second' };
