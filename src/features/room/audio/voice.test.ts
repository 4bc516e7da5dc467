import { expect, it, vi } from 'vitest';
import { partyRoomApi } from '../partyRoomApi';
import { ROLE } from './AudioEngine';
import { Voice } from './VoiceManager';

it('lets nobody into the sound of a game who has left it on the way', async () => {
  vi.spyOn(partyRoomApi, 'createUserSig').mockResolvedValue({ userSig: 'signed' });
  const voice = new Voice();
  const enter = vi.spyOn(voice.trtcCloud, 'enterRoom').mockResolvedValue();
  const entering = voice.enterAs(ROLE.anchor, 5, 1);
  voice.exitRoom();
  expect([await entering, enter.mock.calls]).toEqual([false, []]);
});
