/** From left to right: the ground of buttons that open a party, spend money or put something on. */
export const VIVID = ['#9D6DFE', '#CB6CFE'] as const;
