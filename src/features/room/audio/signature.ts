import type { VoiceSignature } from '../../../data/requests/parties';
import { createUserSig } from '../../../model/rest/services';

export const getRtcUserSig = (): Promise<VoiceSignature> => createUserSig({});
