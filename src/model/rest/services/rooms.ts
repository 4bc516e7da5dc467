import { Api } from '../endpoints';
import { listing, posting } from '../requests';

export const getPartyBlackList = listing(Api.blackList);
export const updatePartyBlack = posting(Api.updateBlack);
export const searchMusicBgm = listing(Api.musicSearch);
/** Authorises the user at the voice server. */
export const createUserSig = posting(Api.createUserSig, true);
