import type { VoiceSignature } from '../../../data/requests/parties';
import { ke } from '../../../framework';
import { createUserSig } from '../../../model/rest/services';

/** The user may go on while the party is still silent. */
export const getRtcUserSig = (): Promise<VoiceSignature> => createUserSig({}).finally(ke.showOptionalLoading());
