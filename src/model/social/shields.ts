/** Which of two users has blocked the other is a bit mask: these are its bits. */
export const SHIELDED_BY_USER = 1;
const SHIELDED_BY_OTHER = 2;

/** Whether the user has blocked the other. */
export const hasShielded = (status = 0): boolean => (status & SHIELDED_BY_USER) !== 0;
/** Whether the other has blocked the user. */
export const isShielded = (status = 0): boolean => (status & SHIELDED_BY_OTHER) !== 0;
