/** Whether the app lies on its side: a browser shows it upright in any window. */
export const useLying = (): boolean => false;
