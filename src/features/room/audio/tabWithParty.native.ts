/** The same as in tabWithParty.ts, for phones, which run the app only once. */
export const tabWithParty = {
  take(): void {},
  leave: (): boolean => true,
  isOther: async (): Promise<boolean> => false,
};
