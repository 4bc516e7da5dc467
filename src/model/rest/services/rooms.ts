import { MUSIC_PAGES } from '../../../data/requests/music';
import { PARTY_PAGES } from '../../../data/requests/parties';
import { listing, posting } from '../requests';

export const getPartyBlackList = listing(PARTY_PAGES.blackList);
export const updatePartyBlack = posting(PARTY_PAGES.updateBlack);
export const searchMusicBgm = listing(MUSIC_PAGES.musicSearch);
/** Authorises the user at the voice server. */
export const createUserSig = posting(PARTY_PAGES.createUserSig);
