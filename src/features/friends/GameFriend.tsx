import type { ReactNode } from 'react';
import { POKE } from '../../data/config/partnerGame';
import type { GamePlayer } from '../../data/requests/friends';
import { G, ke } from '../../framework';
import { Image, Text, View } from '../../framework/rx';
import { type FollowChange, isFollowing, relationAfter } from '../../model/account/follows';
import { type Id, isSame } from '../../model/ids';
import { pokeFriend } from '../../model/rest/services';
import { ActionRow, Button, CacheImage, Card, du, Note, openUser, Pages, RowButton } from '../../ui';
import { MoreLink } from '../../ui/buttons/MoreLink';
import { GREY_900, PINK_TEXT, VIOLET_TEXT } from '../../ui/colours';
import { disc, row, spread } from '../../ui/layout';
import { modal } from '../../ui/panels/modal';
import { followSuggested } from './people';

export const afterPoke = (player: GamePlayer, poked: Id): GamePlayer =>
  isSame(player.accountId, poked) ? { ...player, status: POKE.done } : player;

/** Updates the row after a follow; users who can be nudged stay that way. */
export function afterFollow(player: GamePlayer, follow: FollowChange): GamePlayer {
  const { status = 0 } = player;
  if (status >= POKE.possible || !isSame(player.accountId, follow.accountId)) return player;
  return { ...player, status: relationAfter(status, follow) };
}

/** Nudges or follows the player, whichever is possible. */
function approach({ accountId, id, status }: GamePlayer): Promise<unknown> {
  if (status !== POKE.possible) return followSuggested(accountId);
  return pokeFriend({ accountIdTo: accountId, id }).then(
    () => {
      G.biCommunity.event('poke');
      ke.send('PLAYER_POKED', accountId);
      modal.show('poke');
    },
    () => {},
  );
}

function Control({ status = 0, onPress }: { status?: number; onPress: () => void }): ReactNode {
  if (status === POKE.possible || status === POKE.done) {
    const isDone = status === POKE.done;
    return (
      <Button
        look={isDone ? 'done' : 'quiet'}
        title={G.LANG.poke}
        disabled={isDone}
        style={POKE_BUTTON}
        onPress={onPress}
      >
        <Image source={isDone ? 'poke_clicked_icon' : 'poke_icon'} resizeMode="contain" style={HAND} />
      </Button>
    );
  }
  const isDone = isFollowing(status);
  return (
    <RowButton
      title={isDone ? G.LANG.followed : G.LANG.follow}
      isDone={isDone}
      onPress={isDone ? undefined : onPress}
    />
  );
}

/** A row with a player and a button. */
export function GameFriend({ friend }: { friend: GamePlayer }): ReactNode {
  const { accountId, headImage, nickname, roleName, intimacy, status } = friend;
  const visit = (): void => {
    G.biCommunity.event('visitor_user', { visitor_user_type: 3 });
    openUser({ accountId });
  };
  return (
    <ActionRow
      name={[nickname, roleName].filter(Boolean).join('-')}
      note={
        <View style={{ ...row, gap: du(12) }}>
          <Note text={String(accountId)} />
          {!!intimacy && (
            <View style={CLOSE}>
              <Image source="intimacy_icon" style={{ width: du(22), height: du(22) }} />
              <Text style={{ fontSize: du(20), color: PINK_TEXT }}>{G.convertNum(intimacy)}</Text>
            </View>
          )}
        </View>
      }
      picture={
        <View>
          <CacheImage source={{ uri: headImage }} resizeMode="cover" style={disc(92)} />
          <Image source="logo" style={BADGE} />
        </View>
      }
      button={<Control status={status} onPress={() => approach(friend)} />}
      onPress={visit}
    />
  );
}

interface BlockProps {
  /** Up to three players per page. */
  data: readonly (readonly GamePlayer[])[];
}
export function RecommendFriendItem({ data }: BlockProps): ReactNode {
  if (!data.length) return null;
  return (
    <View>
      <View style={BAR}>
        <Text style={{ fontSize: du(34), fontWeight: '700', color: GREY_900 }}>{G.LANG.game_friend}</Text>
        <MoreLink title={G.LANG.all} color={VIOLET_TEXT} onPress={() => G.moduleMgr.navigate('FriendList')} />
      </View>
      <Pages
        pages={data}
        renderPage={(group) => (
          <Card>
            {group.map((friend) => (
              <GameFriend key={friend.accountId} friend={friend} />
            ))}
          </Card>
        )}
      />
    </View>
  );
}

const BADGE = {
  ...disc(36),
  position: 'absolute',
  right: du(-6),
  bottom: du(-6),
  borderWidth: 1,
  borderColor: '#FFF',
} as const;
const CLOSE = {
  ...row,
  gap: du(4),
  height: du(32),
  paddingHorizontal: du(10),
  borderRadius: du(16),
  backgroundColor: '#FFEEF4',
} as const;
const POKE_BUTTON = { height: du(60), minWidth: du(136), gap: du(6), paddingHorizontal: du(20) };
const HAND = { width: du(32), height: du(32) };
const BAR = {
  ...spread,
  paddingHorizontal: du(32),
  paddingVertical: du(16),
} as const;
