/** As profiles name it; neither of them where somebody has not said it. */
export const SEX = { man: 1, woman: 2 } as const;
