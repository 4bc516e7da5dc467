import { memo, type ReactNode } from 'react';
import { timeFormat } from '../../../data/locale/times';
import { G, ke } from '../../../framework';
import { screen, Text, View } from '../../../framework/rx';
import { isFollowing } from '../../../model/account/follows';
import type { Id } from '../../../model/ids';
import { Button, ButtonShell, du, FramedAvatar, openUser, RnRenderHtml } from '../../../ui';
import { GREY_550, GREY_800 } from '../../../ui/colours';
import { rowCard } from '../../../ui/layout';
import { nameOf } from '../../../ui/people/user';
import { askToUnfollow, followLabel, toggleFollow } from './follow';

/** A user in a list; the available fields depend on the list. */
export interface FollowRow {
  followedUserId?: Id;
  anotherId?: Id;
  accountId?: Id;
  nickname?: string;
  anotherName?: string;
  remarkName?: string;
  /** The name as HTML with the search word highlighted. */
  highLightName?: string;
  headImage?: string;
  signature?: string;
  followStatus?: number;
  /** 1 for followers of the user's party, who can't be followed from here. */
  type?: number;
  status?: number;
  date?: number;
}

const ABOUT_PARTY = 1;

const Signature = ({ signature }: FollowRow): ReactNode => (
  <Text numberOfLines={1} style={NOTE}>
    {signature || G.LANG.no_signature_tips}
  </Text>
);

function newsOf({ type, status }: FollowRow): string {
  const { LANG } = G;
  if (type !== ABOUT_PARTY) return ke.STR.placeholder(LANG.new_fans_msg, { name: '' }).trim();
  return status === 1 ? LANG.followed_your_party : LANG.unfollow_your_party;
}

interface Scene {
  idOf: (row: FollowRow) => Id | undefined;
  Words: (row: FollowRow) => ReactNode;
  /** The list's number in the statistics. */
  followType: number;
}
const SCENES = {
  Fans: {
    idOf: ({ followedUserId }) => followedUserId,
    Words: (row) => (
      <>
        <Text numberOfLines={1} style={NAME}>
          {nameOf(row)}
        </Text>
        <Signature {...row} />
      </>
    ),
    followType: 9,
  },
  NewFans: {
    idOf: ({ anotherId }) => anotherId,
    Words: (row) => (
      <>
        <View style={{ flexDirection: 'row', alignItems: 'baseline', gap: du(10) }}>
          <Text numberOfLines={1} style={[NAME, { flexShrink: 1 }]}>
            {row.remarkName || row.anotherName}
          </Text>
          <Text style={[NAME, { flexShrink: 0, color: GREY_550, fontWeight: '400' }]}>{newsOf(row)}</Text>
        </View>
        <Text style={NOTE}>{timeFormat(Number(row.date))}</Text>
      </>
    ),
    followType: 6,
  },
  SearchFriend: {
    idOf: ({ accountId }) => accountId,
    Words: (row) => (
      <>
        <RnRenderHtml.RenderHTML source={{ html: row.highLightName ?? '' }} contentWidth={screen.width / 2} />
        <Signature {...row} />
      </>
    ),
    followType: 4,
  },
} as const satisfies Record<string, Scene>;

interface FollowUserItemProps {
  data: FollowRow;
  scene: keyof typeof SCENES;
}

/** A user in a list with a follow button. The list owns the rows: see `useFollowedRows`. */
export const FollowUserItem = memo(function FollowUserItem({ data, scene }: FollowUserItemProps) {
  const { idOf, Words, followType }: Scene = SCENES[scene];
  const id = idOf(data) ?? '';
  const { headImage, followStatus = 0, type } = data;
  const isOther = String(id) !== String(G.accCtrl.data.accountId) && type !== ABOUT_PARTY;
  const change = (): void =>
    toggleFollow(id, followStatus, () => {
      if (!isFollowing(followStatus)) G.biCommunity.event('follow', { follow_type: followType });
    });
  return (
    <View style={ROW}>
      <FramedAvatar data={{ accountId: id, headImage }} size={90} />
      <ButtonShell style={{ flex: 1, gap: du(6) }} onPress={() => openUser({ accountId: id })}>
        <Words {...data} />
      </ButtonShell>
      {isOther && (
        <Button
          look={isFollowing(followStatus) ? 'done' : 'row'}
          title={followLabel(followStatus)}
          style={BUTTON}
          onPress={() => (isFollowing(followStatus) ? askToUnfollow(change) : change())}
        />
      )}
    </View>
  );
});

const ROW = { ...rowCard, gap: du(24), minHeight: du(136) } as const;
const NAME = { fontSize: du(30), fontWeight: '500', color: GREY_800 } as const;
const NOTE = { fontSize: du(24), color: GREY_550 };
const BUTTON = { width: du(148), height: du(60) };
