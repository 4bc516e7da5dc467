/** The type of official accounts: they moderate the whole community, and may put links into posts. */
export const MODERATOR = 1;
