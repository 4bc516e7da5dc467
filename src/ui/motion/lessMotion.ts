/** Whether the user has asked their device for less motion: loops stand still, and animations show one picture. */
export const wantsLessMotion = (): boolean => matchMedia('(prefers-reduced-motion: reduce)').matches;
