/** The values in profiles; a user who hasn't set their sex has neither. */
export const SEX = { man: 1, woman: 2 } as const;
