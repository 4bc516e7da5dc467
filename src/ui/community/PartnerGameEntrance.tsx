import type { ReactNode } from 'react';
import { G, ke } from '../../framework';
import { du, Text, View } from '../../framework/rx';
import { gameName } from '../../model/rooms/miniGames';
import { ButtonShell } from '../buttons/press';
import { GREY_700, VIOLET_BACKGROUND, VIOLET_TEXT } from '../colours';
import { Icon } from '../pictures/Icon';
import { sheet } from '../sheets/sheet';
import { GameIcon } from './GameIcon';
import { isInGame } from './showsGames';

/** A friend's current activity in a game. */
interface Behaviour {
  appId?: number | string;
  gameUserId?: number | string;
  status?: number;
  tmpId?: number | string;
  roomType?: number;
  roomUserCount?: number;
}
interface Props {
  /** The variant: 0 among friends in games, 1 in a list of users, 2 and 3 beside a name. */
  type: number;
  gameUserBehaviorVo?: Behaviour | null;
}
interface InnerProps extends Props {
  onPress_EnterGame: () => void;
}

const SOURCES = ['好友在玩', '一起玩', '游戏在线状态', '游戏在线状态'];
const VOICE_ROOM = 11;
const USUAL_COUNT = 5;
const [FRIENDS, PEOPLE, WITH_ARROW] = [0, 1, 3];

export function PartnerGameEntrance({ type, gameUserBehaviorVo: game }: Props): ReactNode {
  if (!game || !isInGame(game)) return null;
  const { appId, gameUserId } = game;
  const enter = (): void =>
    G.enter139Game({ appId, from: SOURCES[type] }, { joinType: '1', joinValue: String(gameUserId) });
  const Inner = type === FRIENDS ? PlayingFriend : EntranceButton;
  return <Inner type={type} gameUserBehaviorVo={game} onPress_EnterGame={enter} />;
}

export function PlayingFriend({ gameUserBehaviorVo: game, onPress_EnterGame }: InnerProps): ReactNode {
  const { appId, roomType, roomUserCount: num } = game ?? {};
  const room = Number(roomType) === VOICE_ROOM ? G.LANG.game_num : G.LANG.game_num_1;
  const type = ke.STR.placeholder(room, { num: num || USUAL_COUNT });
  const text = ke.STR.placeholder(G.LANG.friends_playing_game, { gamename: gameName(String(appId)), type });
  return (
    <ButtonShell aria-label={text} style="CMiniApp_Entrance_Root" onPress={onPress_EnterGame}>
      <Text numberOfLines={1} style={['CMiniApp_Entrance_Text', { marginLeft: 0 }]}>
        {text}
      </Text>
      <Icon source="common_next" size={du(22)} color={VIOLET_TEXT} />
    </ButtonShell>
  );
}

export function EntranceButton({ type, gameUserBehaviorVo: game, onPress_EnterGame }: InnerProps): ReactNode {
  const appId = String(game?.appId);
  const text = ke.STR.placeholder(G.LANG.game_online_status_chat, { gamename: gameName(appId) });
  const isBar = type === PEOPLE;
  const border = isBar ? '_Border' : '';
  return (
    <ButtonShell aria-label={text} style={`CMiniApp_Entrance_Root${border}`} onPress={onPress_EnterGame}>
      <View style={['CMiniApp_Entrance_Icon', isBar && DISC]}>
        <GameIcon appId={appId} size={28} />
      </View>
      <Text numberOfLines={1} style={`CMiniApp_Entrance_Text${border}`}>
        {type === WITH_ARROW ? `${text} >` : text}
      </Text>
      {isBar && <Icon source="common_next" size={du(24)} color={VIOLET_TEXT} />}
    </ButtonShell>
  );
}

/** As beside the name of a party. */
const DISC = { padding: du(6), borderRadius: du(20), backgroundColor: '#FFF' };
const row = { flexDirection: 'row', alignItems: 'center', marginTop: du(4) } as const;
const text = { marginLeft: du(10), fontSize: du(24), maxWidth: du(450) };

export const entranceSheet = sheet(() => ({
  CMiniApp_Entrance_Root: row,
  CMiniApp_Entrance_Root_Border: {
    ...row,
    height: du(56),
    marginTop: du(16),
    paddingLeft: du(12),
    paddingRight: du(18),
    backgroundColor: VIOLET_BACKGROUND,
    borderRadius: du(28),
  },
  CMiniApp_Entrance_Icon: {},
  CMiniApp_Entrance_Image: {},
  CMiniApp_Entrance_Text: { ...text, color: VIOLET_TEXT },
  CMiniApp_Entrance_Text_Border: { ...text, flex: 1, color: GREY_700 },
}));
