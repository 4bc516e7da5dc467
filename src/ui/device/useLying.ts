/** Whether the app is in landscape orientation; browsers always show it in portrait. */
export const useLying = (): boolean => false;
