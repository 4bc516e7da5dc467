/** Whether the app is in landscape orientation; browsers always show it in portrait. */
export const useIsLandscape = (): boolean => false;
