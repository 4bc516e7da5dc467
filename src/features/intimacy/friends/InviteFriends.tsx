import { type ReactNode, useRef } from 'react';
import { CURRENCY } from '../../../data/config/currency';
import { INVITE_CARD_PRICE, MIN_FREE_CONFIRM_INTIMACY_EXP } from '../../../data/config/intimacy';
import { worded } from '../../../data/lang/wording';
import { G, ke } from '../../../framework';
import { Image, LinearGradient, Text, View } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model';
import {
  Button,
  du,
  Empty,
  FramedAvatar,
  getBottomSpace,
  NextStep,
  PagedList,
  type PagedListHandle,
  SlotHeader,
} from '../../../ui';
import { GREY_550, GREY_700, GREY_850, PINK_TEXT } from '../../../ui/colours';
import { row } from '../../../ui/layout';
import { opens } from '../../../ui/pages/opens';
import { useReturn } from '../../../ui/pages/useReturn';
import { CurrencySign } from '../../../ui/pictures/CurrencySign';
import { Emphasised } from '../Emphasised';
import { showChooseRelationDialog } from '../invite/choose';
import { IntimacyInviteSendPosition } from '../pair/kinds';

const PAGE = 10;
const HOW = '和谁聊天、玩游戏、互送礼物，就会和谁更亲密';
const FREE = ['#FF7FB0', '#FF5C9E'];
const MARKED = { color: PINK_TEXT, fontWeight: '600' } as const;

function Row({ user }: { user: AccountInfoCtrl }): ReactNode {
  const { LANG } = G;
  const { intimacy = 0, uid = '' } = user.data;
  const name = G.tryGetNickName(user.data) ?? '';
  const isFree = Number(intimacy) >= MIN_FREE_CONFIRM_INTIMACY_EXP;
  const invite = () =>
    void showChooseRelationDialog({
      otherAccountInfoCtrl: user,
      intimacyInviteSendPosition: IntimacyInviteSendPosition.MyHome,
      onInviteSuccess: () => G.openChat(uid, { payload: 'INVITE_IMATE' }),
    });
  return (
    <View style={ROW}>
      <FramedAvatar data={user} size={92} disShowHeadFrame disShowVoiceRoomState />
      <View style={{ flex: 1, gap: du(6) }}>
        <Text numberOfLines={1} style={{ fontSize: du(30), fontWeight: '600', color: GREY_850 }}>
          {name}
        </Text>
        <Closeness value={Number(intimacy)} />
        <Emphasised
          text={`${LANG.intimacy_value}${worded('：', ': ')}${intimacy}`}
          mark={String(intimacy)}
          style={{ fontSize: du(24), color: GREY_550 }}
          markStyle={MARKED}
        />
      </View>
      <View style={{ alignItems: 'center', gap: du(8) }}>
        <Button
          aria-label={`${LANG.intimacy_invite_close_friends_1} ${name}`}
          title={LANG.intimacy_invite_close_friends_1}
          look={isFree ? 'main' : 'warm'}
          colors={isFree ? FREE : undefined}
          style={{ height: du(60), minWidth: du(130) }}
          onPress={invite}
        />
        {!isFree && (
          <View style={[row, { gap: du(6) }]}>
            <CurrencySign id={CURRENCY.diamond} size={du(24)} />
            <Text style={{ fontSize: du(22), color: GREY_550 }}>{INVITE_CARD_PRICE}</Text>
          </View>
        )}
      </View>
    </View>
  );
}

/** How near somebody is to a free invitation. */
const Closeness = ({ value }: { value: number }): ReactNode => (
  <View style={TRACK}>
    <LinearGradient
      colors={['#FF9CC6', '#FF5C9E']}
      angle={90}
      style={{ ...BAR, width: `${Math.min(1, value / MIN_FREE_CONFIRM_INTIMACY_EXP) * 100}%` }}
    />
  </View>
);

/** Explains how an invitation is paid for. */
function Rules(): ReactNode {
  const { LANG } = G;
  const num = MIN_FREE_CONFIRM_INTIMACY_EXP;
  const rules = [
    // A non-breaking space keeps the symbol and its number on one line.
    {
      text: ke.STR.placeholder(LANG.intimacy_invite_close_friends_2, { num }).replace('≥ ', '≥\u00A0'),
      mark: `≥\u00A0${num}`,
    },
    { text: ke.STR.placeholder(LANG.intimacy_invite_close_friends_3, { num }), mark: String(num) },
  ];
  return (
    <View>
      <Image source="intimacy_sincere_letter" resizeMode="contain" style={LETTER} />
      <View style={BOX}>
        {rules.map(({ text, mark }) => (
          <View key={text} style={{ flexDirection: 'row', gap: du(14) }}>
            <View style={DOT} />
            <Emphasised text={text} mark={mark} style={RULE} markStyle={MARKED} />
          </View>
        ))}
      </View>
      <Text style={TITLE}>{LANG.intimacy_invite_close_friends_4}</Text>
    </View>
  );
}
/** Users who can be invited to a closer relation. */
export default function InviteFriends(): ReactNode {
  const list = useRef<PagedListHandle<AccountInfoCtrl>>(null);
  // Users who have accepted meanwhile disappear from the list.
  useReturn(() => list.current?.renew());
  return (
    <View style={{ flex: 1, backgroundColor: '#E4E9FF' }}>
      <Image source="intimacy_invitation_bg" resizeMode="cover" style={GROUND} />
      <SlotHeader bgColor="transparent" center={G.LANG.intimacy_invite_close_friends} />
      <PagedList<AccountInfoCtrl>
        ref={list}
        header={<Rules />}
        idOf={({ accountId }) => accountId}
        onFetch={(page, ok, fail) =>
          G.intimacyRelationMgr.getAccountIdListByIntimacy(
            { currentPage: page - 1, pageSize: PAGE },
            (users = []) => ok([...users], PAGE),
            fail,
          )
        }
        renderItem={({ item }) => <Row user={item} />}
        emptyView={() => (
          <Empty
            picture="intimacy_invitation_default"
            text={G.LANG.intimacy_invite_close_friends_6}
            hint={worded(HOW)}
            action={{ title: worded('去认识新朋友'), onPress: opens('AddFriend') }}
          />
        )}
        bottomFooterComponent={
          <View style={{ marginTop: du(36) }}>
            <NextStep picture="dy/task/10008.png" text={worded(HOW)} onPress={opens('AddFriend')} />
          </View>
        }
        contentContainerStyle={{ paddingHorizontal: du(32), paddingBottom: du(60) + getBottomSpace() }}
      />
    </View>
  );
}

const GROUND = { position: 'absolute', top: 0, left: 0, width: du(750), height: du(1334) } as const;
const BOX = {
  gap: du(14),
  padding: du(28),
  paddingTop: du(64),
  borderRadius: du(36),
  backgroundColor: 'rgba(255,255,255,0.9)',
} as const;
/** Lies on the upper edge of the box. */
const LETTER = {
  zIndex: 1,
  alignSelf: 'center',
  width: du(200),
  height: du(200),
  marginTop: du(10),
  marginBottom: -du(60),
  transform: [{ rotate: '-8deg' }],
} as const;
const TRACK = {
  height: du(10),
  marginVertical: du(4),
  borderRadius: du(5),
  backgroundColor: '#FFE3EF',
  overflow: 'hidden',
} as const;
const BAR = { height: '100%', minWidth: du(10), borderRadius: du(5) } as const;
const DOT = { width: du(10), height: du(10), borderRadius: du(5), marginTop: du(14), backgroundColor: '#FF9CC8' };
const RULE = { flex: 1, fontSize: du(26), lineHeight: du(38), color: GREY_700 } as const;
const TITLE = {
  marginTop: du(36),
  marginBottom: du(10),
  fontSize: du(32),
  fontWeight: '700',
  color: GREY_850,
} as const;
const ROW = {
  ...row,
  gap: du(22),
  marginTop: du(18),
  padding: du(22),
  borderRadius: du(28),
  backgroundColor: '#FFF',
  boxShadow: '0 4px 18px rgba(110,95,168,0.1)',
} as const;
