import { partyRoomApi } from '../partyRoomApi';

/** With this the audio service lets a user in; each entry takes a new one. */
export interface Signature {
  userSig: string;
  privateMapKey?: string;
}

export const getRtcUserSig = (): Promise<Signature> => partyRoomApi.createUserSig<Signature>({});
