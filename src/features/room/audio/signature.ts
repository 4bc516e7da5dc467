import { createUserSig } from '../../../model/rest/services';

/** Authorises a user at the voice server; a new one is requested for each entry. */
export interface Signature {
  userSig: string;
  privateMapKey?: string;
}

export const getRtcUserSig = (): Promise<Signature> => createUserSig({});
