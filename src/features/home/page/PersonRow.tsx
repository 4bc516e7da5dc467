import { type ReactNode, useContext } from 'react';
import { placeName } from '../../../data/locale/cities';
import { G, ke } from '../../../framework';
import { gradient, Image, LinearGradient, Text, useData, View } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model';
import {
  ButtonShell,
  du,
  FramedAvatar,
  Icon,
  openUser,
  PressRunner,
  type ShownUser,
  sexIcon,
  starSignName,
  UserBadges,
} from '../../../ui';
import {
  GREY_550,
  GREY_700,
  GREY_850,
  GREY_900,
  LILAC_BACKGROUND,
  VIOLET_BACKGROUND,
  VIOLET_TEXT,
} from '../../../ui/colours';
import { JoinPill, LIVE, SoundDisc } from '../../../ui/community/live';
import { PartnerGameEntrance } from '../../../ui/community/PartnerGameEntrance';
import { reportNewChat } from '../../../ui/community/reportNewChat';
import { isInGame } from '../../../ui/community/showsGames';
import { centred, row } from '../../../ui/layout';
import { MediaStrip } from './MediaStrip';
import { headOf, isSet, visitRoom } from './visits';

type Person = AccountInfoCtrl['data'];

/** The user's current activity, by which the statistics distinguish the rows. */
export function dimensionOf({ roomId, postId, ipCity }: Person): string {
  if (isSet(roomId)) return '正在派对';
  if (isSet(postId)) return '刚发布动态';
  return ipCity ? '同城' : '普通';
}
const report = ({ accountId }: Person, user_dimension: string, click_type: string): void =>
  G.biCommunity.event('playwith_click', { user_dimension, click_type, account_id: accountId });

interface ActionProps {
  label: string;
  icon: ReactNode;
  onPress: () => void;
}
const Action = ({ label, icon, onPress }: ActionProps): ReactNode => (
  <ButtonShell aria-label={label} onPress={onPress} style={ACTION}>
    {icon}
    <Text numberOfLines={1} style={ACTION_TEXT}>
      {label}
    </Text>
  </ButtonShell>
);

/** Joins the user's current party, whose full name is shown on its own line. */
function PartyLine({ person }: { person: Person }): ReactNode {
  const { roomId, playName } = person;
  const { LANG } = G;
  const name = playName || LANG.party_chat;
  const join = (): void => {
    report(person, '正在派对', '派对房间入口');
    G.biCommunity.event('chatroom_access', { chatroom_id: roomId, entrance: '一起玩列表' });
    visitRoom(roomId);
  };
  return (
    <ButtonShell aria-label={name} onPress={join} style={PARTY}>
      <SoundDisc size={56} />
      <Text numberOfLines={1} style={PARTY_NAME}>
        {name}
      </Text>
      <JoinPill title={LANG.enter_party} />
    </ButtonShell>
  );
}

/** The button that suits a user who is neither in a party nor in a game. */
function NextStep({ person }: { person: Person }): ReactNode {
  const { postId, accountId, uid } = person;
  const { LANG } = G;
  if (isSet(postId)) {
    const read = (): void => {
      report(person, '刚发布动态', 'Ta刚发布动态');
      G.moduleMgr.push('PostDetail', { param: { data: { id: postId } } });
    };
    return (
      <Action
        label={LANG.he_has_something_new}
        icon={<Image source="home_new_dynamic" style={SIGN} />}
        onPress={read}
      />
    );
  }
  const greet = (): void => {
    report(person, '同城', '打招呼');
    reportNewChat('home', accountId, uid);
    if (uid) void G.openChat(uid, { from: '一起玩打招呼', user: person });
  };
  return <Action label={LANG.emoji_shlo} icon={<Image source="home_new_hi" style={SIGN} />} onPress={greet} />;
}

interface ChipProps {
  icon: string;
  text?: string;
  onPress: () => void;
}
const Chip = ({ icon, text, onPress }: ChipProps): ReactNode => (
  <ButtonShell activeOpacity={1} onPress={onPress} style={CHIP}>
    <Icon source={icon} size={du(22)} />
    {!!text && <Text style={CHIP_TEXT}>{text}</Text>}
  </ButtonShell>
);

const WATCHED = [
  'headImage',
  'headFrame',
  'accountType',
  'nickname',
  'remarkName',
  'sex',
  'constellation',
  'ipCity',
  'signature',
  'userTagIdList',
  'playName',
  'roomId',
  'gameUserBehaviorVo',
] as const;
/** A user in the list of the first tab. */
export function PersonRow({ user }: { user: AccountInfoCtrl }): ReactNode {
  useData(user, WATCHED);
  const run = useContext(PressRunner);
  const person = user.data;
  const shown = user as ShownUser;
  const { accountId, nickname = '', remarkName, sex, constellation, ipCity, signature, userTagIdList } = person;
  const name = remarkName || nickname;
  const { gameUserBehaviorVo: game, roomId, postId } = person;
  const isPartying = isSet(roomId);
  const isPlaying = !isPartying && !isSet(postId) && isInGame(game);
  const visit = (): void => {
    report(person, '普通', '用户信息');
    openUser({ accountId });
  };
  const visitByHead = (): void => {
    G.biCommunity.event('visitor_user', { visitor_user_type: 31 });
    openUser({ accountId });
  };
  return (
    <View style={ROW}>
      <View style={HEAD}>
        <FramedAvatar data={headOf(user)} size={HEAD_SIZE} onPress={visitByHead} />
      </View>
      <View style={BODY}>
        <View style={row}>
          <View style={{ flex: 1 }}>
            <View style={row}>
              <ButtonShell aria-label={name} style={{ flexShrink: 1 }} onPress={visit}>
                <Text numberOfLines={1} style={NAME}>
                  {name}
                </Text>
              </ButtonShell>
              <UserBadges data={shown} />
            </View>
            <View style={CHIPS}>
              <Chip icon={sexIcon(sex)} text={starSignName(constellation)} onPress={visit} />
              {!!ipCity && <Chip icon="home_location" text={`${G.LANG.from} ${placeName(ipCity)}`} onPress={visit} />}
            </View>
          </View>
          {!isPartying && !isPlaying && <NextStep person={person} />}
        </View>
        {!!signature?.trim() && (
          <Text numberOfLines={1} style={SIGNATURE} onPress={() => run(visit)}>
            {signature}
          </Text>
        )}
        {isPartying && <PartyLine person={person} />}
        {isPlaying && <PartnerGameEntrance type={1} gameUserBehaviorVo={game} />}
        <MediaStrip person={person} />
        {!ke.OBJ.isEmpty(userTagIdList) && (
          <View style={TAGS}>
            {(userTagIdList as string[]).map((tag) => (
              <Text key={tag} style={TAG}>
                {tag}
              </Text>
            ))}
            <LinearGradient colors={['rgba(255,255,255,0)', '#FFF']} angle={90} style={FADE} />
          </View>
        )}
      </View>
    </View>
  );
}

const HEAD_SIZE = 104;
const ROW = {
  flexDirection: 'row',
  marginHorizontal: du(32),
  paddingVertical: du(30),
  borderBottomWidth: 1,
  borderBottomColor: LILAC_BACKGROUND,
} as const;
const HEAD = { ...centred, width: du(HEAD_SIZE), height: du(HEAD_SIZE) } as const;
const BODY = { flex: 1, marginLeft: du(24) } as const;
const NAME = {
  fontSize: du(34),
  lineHeight: du(44),
  fontWeight: '700',
  letterSpacing: -0.3,
  color: GREY_900,
  marginRight: du(10),
} as const;
const CHIPS = { flexDirection: 'row', flexWrap: 'wrap', gap: du(10), marginTop: du(8) } as const;
const CHIP = {
  ...row,
  gap: du(6),
  height: du(38),
  borderRadius: du(19),
  paddingHorizontal: du(14),
  backgroundColor: LILAC_BACKGROUND,
} as const;
const CHIP_TEXT = { fontSize: du(22), color: GREY_550 };
const ACTION = {
  ...row,
  gap: du(8),
  height: du(60),
  borderRadius: du(30),
  paddingHorizontal: du(22),
  marginLeft: du(16),
  backgroundColor: VIOLET_BACKGROUND,
} as const;
/** The only coloured thing in the row. */
const PARTY = {
  ...row,
  gap: du(16),
  height: du(76),
  borderRadius: du(38),
  paddingHorizontal: du(10),
  marginTop: du(18),
  ...gradient(LIVE),
} as const;
const PARTY_NAME = { flex: 1, fontSize: du(28), fontWeight: '600', color: GREY_850 } as const;
const ACTION_TEXT = { flexShrink: 1, fontSize: du(25), fontWeight: '600', color: VIOLET_TEXT } as const;
const SIGN = { width: du(30), height: du(30) };
const SIGNATURE = { fontSize: du(29), lineHeight: du(40), color: GREY_850, marginTop: du(16) };
const TAGS = { flexDirection: 'row', gap: du(10), marginTop: du(16), overflow: 'hidden' } as const;
const FADE = { position: 'absolute', right: 0, top: 0, bottom: 0, width: du(58), pointerEvents: 'none' } as const;
const TAG = {
  // Keeps each tag on one line; those without room run off the edge.
  flexShrink: 0,
  fontSize: du(23),
  lineHeight: du(32),
  color: GREY_700,
  paddingHorizontal: du(16),
  paddingVertical: du(5),
  borderRadius: du(21),
  backgroundColor: LILAC_BACKGROUND,
  overflow: 'hidden',
} as const;
