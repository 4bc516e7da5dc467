import { ACCOUNT_PAGES } from '../../../data/requests/accounts';
import { posting } from '../requests';

/** Tells the server who has logged in; the reply holds what is switched on for them. */
export const giveUserInfo = posting(ACCOUNT_PAGES.giveUserInfo);
