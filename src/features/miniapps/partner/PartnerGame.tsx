import { type ReactNode, useEffect, useState } from 'react';
import { PARTNER_GAME } from '../../../data/config/partnerGame';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { useHear } from '../../../framework/rx';
import { DarkPage } from '../../../ui/device/DarkPage';
import type { OwnHandler } from '../container/build';
import { MiniAppScreen } from '../container/MiniAppScreen';
import { gameOverlay } from './gameOverlay';
import { VoiceChat } from './VoiceChat';

const { GAME_EXIT_HINT } = CFG_ID.c_msgCode;
const isInFront = (): boolean => gameOverlay.isInFront;

/** The user is asked first, unless the time for games is over. */
function leaveGame(chat: VoiceChat, { isAnti_Addiction = false } = {}): void {
  const end = (): void => {
    if (chat.isJoined) chat.leave();
    ke.send('show_mini_container', { show: false, appId: PARTNER_GAME });
  };
  if (isAnti_Addiction) end();
  else ke.MSG.show(GAME_EXIT_HINT, end);
}

/** Additional requests of the partner game: to close it, and for voice chat between its players. */
const requestsOf = (chat: VoiceChat): OwnHandler[] => [
  {
    api: 'quit',
    handler(_data, reply) {
      leaveGame(chat);
      reply(undefined, {});
    },
  },
  { api: 'volChat_join', handler: (data, reply) => void chat.join(data, reply) },
  {
    api: 'volChat_setCfg',
    handler({ muteEarphone, muteMicrophone }, reply) {
      const setMicrophone = (error?: unknown, result?: unknown): void => {
        if (ke.isError(error) || muteMicrophone === undefined) reply(error, result ?? {});
        else G.VoiceManager.configRoomMuteMicrophoneForMiniApp(!!muteMicrophone, reply);
      };
      if (muteEarphone === undefined) setMicrophone();
      else G.VoiceManager.muteAllRemoteAudioForMiniApp(!!muteEarphone, setMicrophone);
    },
  },
  { api: 'volChat_exit', handler: (_data, reply) => chat.leave(reply) },
  {
    api: 'updateGameStatus',
    handler(status, reply) {
      ke.send('CMiniApp_updateGameStatus', status);
      reply(undefined, {});
    },
  },
];

interface Props {
  route?: { params?: { appId?: string; from?: string } };
  /** Absent above all screens, where the overlay closes the game. */
  navigation?: { goBack(): void };
}

/** The partner game with its voice chat, above all screens or as a page. */
export function PartnerGame({ route, navigation }: Props): ReactNode {
  const [chat] = useState(() => new VoiceChat());
  const [operCtrl] = useState(() => new ke.Emitter<{ event: string; data: object }>());
  const [handlers] = useState(() => requestsOf(chat));
  useEffect(() => {
    chat.tell = (event, data) => void operCtrl.setData({ event, data });
    return () => {
      chat.end();
      G.VoiceManager.exitRoom();
    };
  }, [chat, operCtrl]);
  // A new page shows the microphone off, but whoever talks with the phone in their pocket goes on until they see it.
  const [isForgotten, setForgotten] = useState(false);
  const isFront = G.useAppFront();
  useEffect(() => {
    if (!isForgotten || !isFront) return;
    setForgotten(false);
    if (chat.isJoined) chat.leave();
  }, [chat, isForgotten, isFront]);
  useHear({
    APP_STATE_CHANGED: ({ status }) => {
      if (status === 'alive') void chat.resume();
    },
    // Without an app, another page is replacing this one already.
    show_mini_container: ({ show, appId }) => {
      if (!show && appId !== undefined) navigation?.goBack();
    },
  });
  return (
    <>
      {navigation && <DarkPage />}
      <MiniAppScreen
        appId={PARTNER_GAME}
        route={route}
        registerHandlerMap={handlers}
        operCtrl={operCtrl}
        onPress_out={(why) => leaveGame(chat, why)}
        onRestart={() => setForgotten(true)}
        isInFront={isInFront}
      />
    </>
  );
}
