import { Api } from '../endpoints';
import { posting } from '../requests';

export const getPartyBlackList = posting(Api.blackList);
export const updatePartyBlack = posting(Api.updateBlack);
export const searchMusicBgm = posting(Api.musicSearch);
/** Authorises the user at the voice server. */
export const createUserSig = posting(Api.createUserSig, true);
