/** The badge colours of relations, by number. */
const BADGES: Readonly<Record<string, readonly [string, string]>> = {
  1: ['#FFACAC', '#FF79A1'],
  2: ['#E4ACFF', '#9F97FF'],
  3: ['#81CEFA', '#85B6FF'],
  4: ['#FDB38A', '#FF8989'],
};
const CONFIDANT = ['#E4ACFF', '#9F97FF'] as const;

export const badgeColours = (type: string): readonly string[] => BADGES[type] ?? CONFIDANT;
