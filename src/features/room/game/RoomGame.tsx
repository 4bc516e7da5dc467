import { type ReactNode, useEffect, useState } from 'react';
import { GAME_STATUS } from '../../../data/config/rooms';
import { G, ke } from '../../../framework';
import { Image, type StyleInput, Text, useData, useHear, View } from '../../../framework/rx';
import type { RoomDetailCtrl } from '../../../model';
import { isOwnId } from '../../../model/account/own';
import { runningGame } from '../../../model/rooms/RunningGame';
import { ButtonShell, du, getFootSpace, getStatusBarHeight } from '../../../ui';
import { useTakesSeats } from '../../../ui/device/useTakesSeats';
import { centred, full, row } from '../../../ui/layout';
import { GameHost } from './GameHost';
import { GameWebView } from './GameWebView';
import { gameStyle } from './gameStyle';
import { useLift } from './useLift';

/** The areas that the room covers: the header with the seats, and the chat with the bar below. */
const headOf = (): number => getStatusBarHeight() + du(370);
const footOf = (): number => getFootSpace(du(45)) + du(280);

/** So much higher the page begins where it takes the place of the seats. */
const SEATS = du(150);

/** The page's address contains the player, their language, the room and the covered areas. */
function pageAddress(room: RoomDetailCtrl, { sudCode = '', gameId = '' }: GameHost['data']): string {
  const { isHttps, servers } = ke.host().deployment;
  const query = new URLSearchParams({
    top: String(headOf()),
    bottom: String(footOf()),
    code: sudCode,
    gameId: String(gameId),
    orientation: '1',
    userId: String(G.accCtrl.id),
    roomId: String(room.id),
    roomOwnerId: String(room.ownerId),
    lang: G.sdkCfg.appConfigData.rnLang ?? '',
    isTest: String(!!G.sdkCfg.isTest),
  });
  return `${isHttps ? 'https' : 'http'}://${servers.pages}/games/room?${query}`;
}

/** The game of a room, if the party's type has one. */
export function RoomGame({ data: room }: { data: RoomDetailCtrl }): ReactNode {
  useData(room, ['gameType']);
  useData(G.dataInfoCtrl, ['gameTypeList']);
  const gameId = runningGame.typeOf(room.gameType)?.gameId;
  useEffect(() => {
    if (gameId) runningGame.switchGame(gameId as string);
  }, [gameId]);
  return gameId ? <Host room={room} /> : null;
}

function Host({ room }: { room: RoomDetailCtrl }): ReactNode {
  const [host, setHost] = useState<GameHost>();
  useEffect(() => {
    const started = new GameHost();
    const stop = started.start(room);
    setHost(started);
    return stop;
  }, [room]);
  return host ? <Game host={host} room={room} /> : null;
}

function Game({ host, room }: { host: GameHost; room: RoomDetailCtrl }): ReactNode {
  useData(host, ['sudCode', 'gameId', 'reloadNode']);
  const { sudCode, gameId = '', reloadNode } = host.data;
  const lift = useLift(footOf());
  const takesSeats = useTakesSeats();
  if (!sudCode || !gameId || reloadNode) return null;
  const { gameWidth = '100%' } = gameStyle(gameId) ?? {};
  return (
    <View style={{ flex: 1, alignItems: 'center' }}>
      <View style={{ flex: 1, width: gameWidth, marginTop: takesSeats ? -SEATS : 0, marginBottom: lift }}>
        <GameWebView url={pageAddress(room, host.data)} />
      </View>
      <GameButtons roomDetailCtrl={room} ctrl={host} />
    </View>
  );
}

/** The buttons shown before a game starts. */
export function GameButtons({
  roomDetailCtrl: room,
  ctrl,
}: {
  roomDetailCtrl: RoomDetailCtrl;
  ctrl: GameHost;
}): ReactNode {
  useData(ctrl, ['webLoaded', 'gameIng', 'gameJoin', 'gameReady', 'gameUIName', 'canStart']);
  useData(room, ['gameTypeStatus', 'ownerId']);
  useHear({ WS_RECOONTED: () => ctrl.reconnect() });
  const { webLoaded, gameIng, gameJoin, gameReady, gameUIName, gameId = '' } = ctrl.data;
  if (!webLoaded || gameIng) return null;
  const { LANG } = G;
  const button = (name: keyof typeof WORDS, title: string, onPress: () => void, isPale = false): ReactNode => (
    <ButtonShell key={name} aria-label={title} activeOpacity={0.8} style={BUTTON} onPress={onPress}>
      <Image source={`dy/web_game/${gameUIName}/${isPale ? 'quit' : name}.png`} resizeMode="contain" style={PICTURE} />
      <Text style={[TITLE, { color: isPale ? PALE_WORDS : WORDS[name] }]}>{title}</Text>
    </ButtonShell>
  );
  const setReady = (isReady: boolean) => () => runningGame.notify('selfReady', { isReady });
  const start = () => runningGame.notify('selfPlaying', { isPlaying: true, reportGameInfoExtras: '透传参数' });
  const isOwner = isOwnId(room.ownerId);
  const bottom = footOf() + du(gameStyle(gameId)?.bottom ?? 0);
  return (
    <Settling style={[ROW, { bottom }]}>
      {isOwner &&
        room.gameTypeStatus !== GAME_STATUS.running &&
        button('start', LANG.party_play_open, start, !ctrl.data.canStart)}
      {!isOwner && !gameJoin && button('join', LANG.join, () => ctrl.join())}
      {!isOwner &&
        gameJoin && [
          button('quit', LANG.quit, () => ctrl.quit()),
          gameReady
            ? button('prepare_cancle', LANG.party_type_game_unprepared, setReady(false))
            : button('prepare', LANG.party_type_game_prepared, setReady(true)),
        ]}
    </Settling>
  );
}

const SETTLING_MS = 500;
/** Ignores presses at first: after 'Play again', the second press of a double press would take the player's seat away. */
function Settling({ style, children }: { style: StyleInput; children: ReactNode }): ReactNode {
  const [isNew, setNew] = useState(true);
  useEffect(() => {
    const timer = ke.setTimeout(() => setNew(false), SETTLING_MS);
    return () => ke.clearTimeout(timer);
  }, []);
  return <View style={[style, isNew && { pointerEvents: 'none' }]}>{children}</View>;
}

const ROW = {
  position: 'absolute',
  width: '100%',
  height: du(100),
  ...row,
  justifyContent: 'center',
  gap: du(30),
  pointerEvents: 'box-none',
} as const;
const BUTTON = { width: du(302), height: du(92), ...centred } as const;
const PICTURE = { position: 'absolute', ...full } as const;
/** Dark on the bright buttons, white on those of glass. */
const WORDS = { start: '#4A2508', join: '#4A2508', prepare: '#06371F', prepare_cancle: '#FFF', quit: '#FFF' } as const;
/** On the same glass, as pale gold would look brown on the party's background. */
const PALE_WORDS = 'rgba(255,255,255,0.66)';
/** Over the edge below the button's face. */
const TITLE = { fontSize: du(34), fontWeight: '800', paddingBottom: du(8) } as const;
