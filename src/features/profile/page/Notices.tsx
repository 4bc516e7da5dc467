import type { ReactNode } from 'react';
import { G, ke } from '../../../framework';
import { gradient, Text, useData, View } from '../../../framework/rx';
import type { PersonalInfoCtrl } from '../../../model';
import { isOwnId } from '../../../model/account/own';
import { gameMap } from '../../../model/rooms/miniGames';
import { runningGame } from '../../../model/rooms/RunningGame';
import { ButtonShell, du, Icon } from '../../../ui';
import { GREY_550, GREY_900, VIOLET } from '../../../ui/colours';
import { JoinPill, LIVE, SoundDisc } from '../../../ui/community/live';
import { isInGame } from '../../../ui/community/showsGames';
import { row } from '../../../ui/layout';

interface Props {
  personalInfoCtrl: PersonalInfoCtrl;
}

interface ContentProps {
  /** The user's current activity and its place. */
  contentStr: string;
  name: string;
  joinStr: string;
}
export function NoticeText({ contentStr, name, joinStr }: ContentProps): ReactNode {
  return (
    <>
      <View style={{ flex: 1, marginRight: du(12) }}>
        <Text numberOfLines={1} style={ACTIVITY}>
          {contentStr}
        </Text>
        <Text numberOfLines={1} style={PLACE}>
          {name}
        </Text>
      </View>
      <JoinPill title={joinStr} />
    </>
  );
}

/** The user's current room or game; a press joins it. */
const Notice = ({ label, children, onPress }: { label: string; children: ReactNode; onPress: () => void }) => (
  <ButtonShell aria-label={label} style={PILL} onPress={onPress}>
    {children}
  </ButtonShell>
);

interface PartyProps {
  isMySelf: boolean;
  partyname: string;
  partyTypeName: string;
}
export function PartyNoticeLine({ isMySelf, partyname, partyTypeName }: PartyProps): ReactNode {
  const { LANG } = G;
  const where = isMySelf ? LANG.you_are_partying : LANG.he_is_partying;
  return (
    <>
      <SoundDisc size={64} />
      <NoticeText
        contentStr={ke.STR.placeholder(where, { partytype: partyTypeName && ` · ${partyTypeName}` })}
        name={partyname}
        joinStr={isMySelf ? LANG.enter_party : LANG.enter_he_party}
      />
    </>
  );
}

export function PartyNotice({ personalInfoCtrl: { accountInfoCtrl: account } }: Props): ReactNode {
  useData(account, ['voiceRoomBehave']);
  const { accountId, voiceRoomBehave } = account.data;
  const { roomId, roomName, gameType } = voiceRoomBehave ?? {};
  if (!roomName || !roomId) return null;
  const isMine = isOwnId(accountId);
  const join = (): void => {
    const entrance = '个人主页派对在线浮窗';
    G.biCommunity.event('chatroom_access', { chatroom_id: roomId, entrance, party_type: gameType });
    G.enterParty(roomId);
  };
  return (
    <Notice label={`${G.LANG.enter_party} ${roomName}`} onPress={join}>
      <PartyNoticeLine
        isMySelf={isMine}
        partyname={roomName}
        partyTypeName={runningGame.typeOf(gameType)?.partyTypeName ?? ''}
      />
    </Notice>
  );
}

const VOICE_GAME = 11;
const USUAL_PLAYERS = 5;

export const GameNoticeLine = ({ name }: { name: string }): ReactNode => (
  <>
    <Icon source="message_game" size={du(32)} color={VIOLET} />
    <NoticeText contentStr={G.LANG.game_online_status} name={name} joinStr={G.LANG.enter_party} />
  </>
);

export function GameNotice({ personalInfoCtrl }: Props): ReactNode {
  useData(personalInfoCtrl, ['gameUserBehaviorVo']);
  const { gameUserBehaviorVo } = personalInfoCtrl.data;
  const { appId, roomType, roomUserCount, gameUserId } = gameUserBehaviorVo ?? {};
  const game = gameMap[String(appId)]?.name ?? appId;
  if (!game || !isInGame(gameUserBehaviorVo)) return null;
  const { LANG } = G;
  const room = ke.STR.placeholder(roomType === VOICE_GAME ? LANG.game_num : LANG.game_num_1, {
    num: roomUserCount || USUAL_PLAYERS,
  });
  const join = (): void =>
    G.enter139Game?.({ appId, from: '游戏在线状态' }, { joinType: '1', joinValue: String(gameUserId) });
  return (
    <Notice label={`${LANG.enter_party} ${game}`} onPress={join}>
      <GameNoticeLine name={`${game}-${room}`} />
    </Notice>
  );
}

/** A game takes precedence over a room, where games are available. */
export function Whereabouts(props: Props): ReactNode {
  useData(props.personalInfoCtrl, ['gameUserBehaviorVo']);
  const { gameUserBehaviorVo } = props.personalInfoCtrl.data;
  return (
    <View style={{ pointerEvents: 'box-none' }}>
      {isInGame(gameUserBehaviorVo) ? <GameNotice {...props} /> : <PartyNotice {...props} />}
    </View>
  );
}

const PILL = {
  ...row,
  gap: du(16),
  height: du(92),
  marginBottom: du(28),
  paddingHorizontal: du(16),
  borderRadius: du(46),
  ...gradient(LIVE),
} as const;
const ACTIVITY = { color: GREY_550, fontSize: du(22), lineHeight: du(30) };
const PLACE = { color: GREY_900, fontSize: du(28), lineHeight: du(36), fontWeight: '700' } as const;
