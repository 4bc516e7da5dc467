import { type ReactNode, useState } from 'react';
import { worded } from '../../../../data';
import { SEX } from '../../../../data/config/sex';
import { CFG_ID } from '../../../../data/messages';
import { G, ke } from '../../../../framework';
import { Image, LinearGradient, Text, useData, View } from '../../../../framework/rx';
import type { AccountInfoCtrl } from '../../../../model';
import { isFollowing, relationAfter } from '../../../../model/account/follows';
import { relationNames } from '../../../../model/social/relations';
import { Button, ButtonShell, du, Icon, SlotHeader } from '../../../../ui';
import { GREY_900, INDIGO } from '../../../../ui/colours';
import { fill } from '../../../../ui/layout';
import { shortenText } from '../../../../ui/texts/shorten';
import { RelationBadge } from '../bubbles/RelationBadge';
import type { Conversation } from '../Conversation';

const READ_ONLY_TITLE = '匿名消息';
const LONGEST_NAME = 7;

/** The relation of the two users. */
export function IntimacyBadge({ accountInfoCtrl: user }: { accountInfoCtrl?: AccountInfoCtrl }): ReactNode {
  useData(user, ['intimacyType']);
  const type = String(user?.data.intimacyType || '');
  return relationNames[type] ? <RelationBadge type={type} /> : null;
}

export function Title({ chat }: { chat: Conversation }): ReactNode {
  const { account, isAnonymous, isReadOnly } = chat;
  useData(account, ['remarkName', 'nickname', 'intimacyType', 'sex']);
  const { remarkName, nickname = '', intimacyType, sex } = account.data;
  const known = remarkName || nickname;
  const name = isAnonymous ? G.LANG.star_mystery_man : intimacyType === 0 ? known : shortenText(known, LONGEST_NAME);
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: du(10), maxWidth: '100%' }}>
      <Text numberOfLines={1} style={{ flexShrink: 1, fontSize: du(34), fontWeight: 'bold', color: GREY_900 }}>
        {isReadOnly ? worded(READ_ONLY_TITLE) : name}
      </Text>
      {!isAnonymous && <IntimacyBadge accountInfoCtrl={account} />}
      {isAnonymous && !isReadOnly && (
        <Icon source={Number(sex) === SEX.man ? 'common_boy' : 'common_girl'} size={du(28)} />
      )}
    </View>
  );
}

/** Disappears when pressed, and returns if the request fails. */
export function Follow({ account }: Pick<Conversation, 'account'>): ReactNode {
  useData(account, ['followStatus', 'sex']);
  const { accountId, followStatus, sex } = account.data;
  if (accountId === undefined || followStatus === undefined || isFollowing(followStatus)) return null;
  const show = (isFollowed: boolean) =>
    account.setData({ followStatus: relationAfter(account.data.followStatus, { isFollowed }) });
  const follow = () => {
    show(true);
    G.accCtrl.followOwner(
      { followedUserId: accountId, status: 1, sceneType: 0 },
      () => {
        ke.send('CDraProfileCard_FOLLOW_CHANGE', '1');
        G.biCommunity.event('follow', { follow_type: 21 });
        ke.MSG.show(CFG_ID.c_msgCode.FOLLOWED_SUCCESSFULLY);
      },
      () => show(false),
    );
  };
  return (
    <Button
      title={G.LANG.follow}
      colors={[Number(sex) === SEX.man ? FOR_MEN : FOR_WOMEN]}
      hitSlop={du(12)}
      style={PILL}
      onPress={follow}
    />
  );
}
/** The colours of both, pale enough for dark letters. */
const FOR_MEN = '#C9D3FF';
const FOR_WOMEN = '#FFC4D8';
const PILL = {
  height: du(52),
  minWidth: du(104),
  alignItems: 'center',
  justifyContent: 'center',
  paddingHorizontal: du(20),
  borderRadius: du(26),
  overflow: 'hidden',
} as const;

/** Shows the progress of an anonymous conversation; when it is full, either user may ask to reveal identities. */
export function RevealButton({ chat }: { chat: Conversation }): ReactNode {
  const { reveal } = chat;
  useData(reveal, ['state']);
  useData(chat, ['conversationCount']);
  if (!reveal.canAsk) return null;
  return (
    <ButtonShell
      aria-label={G.LANG.star_public_identity}
      style={[PILL, { minWidth: REVEAL, backgroundColor: '#E2E7FF' }]}
      onPress={() => reveal.ask()}
    >
      <View style={fill}>
        <View style={{ width: `${reveal.progress * 100}%`, height: '100%', overflow: 'hidden' }}>
          <LinearGradient angle={90} colors={PROGRESS_COLOURS} style={{ width: REVEAL, height: '100%' }} />
        </View>
      </View>
      <Text numberOfLines={1} style={{ color: INDIGO, fontSize: du(24), fontWeight: '600' }}>
        {G.LANG.star_public_identity}
      </Text>
    </ButtonShell>
  );
}
const REVEAL = du(136);
/** Uncovered from the left. */
const PROGRESS_COLOURS = ['#9DAEFF', '#C9B2FF', '#FFA9E6'];

interface HeaderProps {
  chat: Conversation;
  isDrawer: boolean;
  close?: () => void;
}
export function Header({ chat, isDrawer, close }: HeaderProps): ReactNode {
  const { isReadOnly, isAnonymous } = chat;
  const { CFloatIntimacyContainer: Closeness } = G;
  const [rightWidth, setRightWidth] = useState(0);
  return (
    <View style={ABOVE}>
      <SlotHeader
        isDrawer={isDrawer}
        close={close}
        isChat
        rightWidth={rightWidth}
        center={<Title chat={chat} />}
        right={
          <View
            style={[RIGHT, isDrawer && { paddingRight: du(12) }]}
            onLayout={({ nativeEvent }) => setRightWidth(nativeEvent.layout.width)}
          >
            {!isReadOnly && (
              <>
                {/* It appears late, and may not push what the user is about to press. */}
                {Closeness && <Closeness otherAccountInfoCtrl={chat.account} isAnonymous={isAnonymous} />}
                {isAnonymous ? <RevealButton chat={chat} /> : <Follow account={chat.account} />}
                {!isDrawer && (
                  <ButtonShell aria-label={G.LANG.more} style={{ padding: du(10) }} onPress={() => chat.openSettings()}>
                    <Image source="icon_more" resizeMode="contain" style={MORE} />
                  </ButtonShell>
                )}
              </>
            )}
          </View>
        }
      />
    </View>
  );
}
/** The hint below the closeness lies over the messages. */
const ABOVE = { zIndex: 1 } as const;
const MORE = { width: du(44), height: du(44) } as const;
const RIGHT = {
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'flex-end',
  gap: du(8),
  paddingLeft: du(20),
} as const;
