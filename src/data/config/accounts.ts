/** The account type of moderators for the whole community. */
export const MODERATOR = 1;
