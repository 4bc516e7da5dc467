import { memo, type ReactNode } from 'react';
import { timeFormat } from '../../data/locale/times';
import { G, ke } from '../../framework';
import { screen, Text, View } from '../../framework/rx';
import { isFollowing } from '../../model/account/follows';
import { isOwnId } from '../../model/account/own';
import type { Id } from '../../model/ids';
import { RowButton } from '../buttons/FollowButton';
import { GREY_550 } from '../colours';
import { du } from '../design';
import * as RnRenderHtml from '../html/RenderHTML';
import { ActionRow, ROW_NAME } from '../lists/ActionRow';
import { FramedAvatar } from './Avatar';
import { askToUnfollow, followLabel, toggleFollow } from './follow';
import { openUser } from './openUser';
import { nameOf } from './user';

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

function newsOf({ type, status }: FollowRow): string {
  const { LANG } = G;
  if (type !== ABOUT_PARTY) return ke.STR.placeholder(LANG.new_fans_msg, { name: '' }).trim();
  return status === 1 ? LANG.followed_your_party : LANG.unfollow_your_party;
}

interface Scene {
  idOf: (row: FollowRow) => Id | undefined;
  nameOf: (row: FollowRow) => string | undefined;
  /** The name with what belongs beside it. */
  Title?: (row: FollowRow) => ReactNode;
  noteOf?: (row: FollowRow) => string;
  /** The list's number in the statistics. */
  followType: number;
}
const SCENES = {
  Fans: { idOf: ({ followedUserId }) => followedUserId, nameOf, followType: 9 },
  NewFans: {
    idOf: ({ anotherId }) => anotherId,
    nameOf: ({ remarkName, anotherName }) => remarkName || anotherName,
    Title: (row) => (
      <View style={{ flexDirection: 'row', alignItems: 'baseline', gap: du(10) }}>
        <Text numberOfLines={1} style={[ROW_NAME, { flexShrink: 1 }]}>
          {row.remarkName || row.anotherName}
        </Text>
        <Text style={NEWS}>{newsOf(row)}</Text>
      </View>
    ),
    noteOf: ({ date }) => timeFormat(Number(date)),
    followType: 6,
  },
  SearchFriend: {
    idOf: ({ accountId }) => accountId,
    nameOf,
    Title: ({ highLightName = '' }) => (
      <View style={MARKED}>
        <RnRenderHtml.RenderHTML
          source={{ html: highLightName }}
          contentWidth={screen.width / 2}
          baseStyle={ROW_NAME}
        />
      </View>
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
  const { Title, noteOf, ...of }: Scene = SCENES[scene];
  const id = of.idOf(data) ?? '';
  const { headImage, followStatus = 0, type } = data;
  const isOther = !isOwnId(id) && type !== ABOUT_PARTY;
  const change = (): void =>
    toggleFollow(id, followStatus, () => {
      if (!isFollowing(followStatus)) G.biCommunity.event('follow', { follow_type: of.followType });
    });
  return (
    <ActionRow
      name={of.nameOf(data) ?? ''}
      title={Title && <Title {...data} />}
      note={noteOf ? noteOf(data) : data.signature || G.LANG.no_signature_tips}
      picture={<FramedAvatar data={{ accountId: id, headImage }} size={90} disableOnPress />}
      button={
        isOther && (
          <RowButton
            title={followLabel(followStatus)}
            isDone={isFollowing(followStatus)}
            onPress={() => (isFollowing(followStatus) ? askToUnfollow(change) : change())}
          />
        )
      }
      onPress={() => openUser({ accountId: id })}
    />
  );
});

/** Formatted text has margins of its own. */
const MARKED = { marginVertical: -4 };
const NEWS = { flexShrink: 0, fontSize: du(26), color: GREY_550 } as const;
