import { worded } from '../../data';
import type { RecordOf } from '../../data/records';
import { G, ke } from '../../framework';
import type { Id } from '../../model/ids';
import { PostInfoItemCtrl } from '../../model/posts/PostListCtrl';
import { gameMap } from '../../model/rooms/miniGames';
import { getPartyPlayWayTypeNameByGameTypeId } from '../../model/rooms/RunningGame';

/** A friend with whom something can be shared. */
export interface Friend {
  uid: string;
  accountId?: Id;
  userId?: Id;
  nickname?: string;
  remarkName?: string;
  headImage?: string;
  accountType?: number;
}
type PostRecord = RecordOf<'IPostInfoItem'>;
/** An invitation to a mini-game, as created by its page. */
interface Game {
  isInviteGame: true;
  id: string;
  appId: Id;
  title?: string;
  photo?: string;
  shareParam?: unknown;
  roomInfo?: { gameLimitCount?: number; roomId?: Id };
}
/** A voice room, with its picture and owner added by the caller. */
type Room = RecordOf<'IRoomDetail'> & {
  realCoverSource?: string;
  createAccountId?: Id;
  createNickname?: string;
  createHeadImage?: string;
};
/** Informs the caller whether something was shared. */
interface Asked {
  shareState?: (isShared: boolean) => void;
}
export type Shared = (PostRecord | Game | Room) & Asked;
type Own = Omit<Subject, keyof Asked | 'shared'>;

/** Something to share, with the data for friends and for the servers. */
export interface Subject extends Asked {
  shared: Shared;
  title: string;
  picture?: string;
  /** One of the app's own pictures, which the preview shows instead. */
  icon?: string;
  /** Whether it is a video, and the length of a voice recording in seconds. */
  isFilm?: boolean;
  seconds?: number;
  /** The action for which a verified name may be required. */
  occasion: string;
  kind: 'SHARE_POST' | 'GAME_ROOM_INVITE' | 'VOICE_ROOM_INVITE';
  content: string;
  /** Reports the share to the server before anything is sent. */
  record: (friendId: Id) => Promise<unknown>;
  /** The push notification for the friend. */
  push: object;
  link: { postId: Id; type?: number; param?: unknown };
  /** The text for the clipboard, which contains the ids for the receiving app. */
  copy: (link: string) => string;
  /** The data for the statistics. */
  report: object;
  /** The post to forward. */
  origin?: PostRecord;
}

const PUSH = { post: 1, room: 2, game: 3 };
const LINK = { room: 1, game: 2 };
const RECORD = { post: 0, game: 2 };
const FORWARD = 2;
const PICTURE_POST = 3;
const VIDEO_POST = 5;
const VOICE_POST = 6;

const addressOf = (path?: string): string | undefined => G.ImagePathUtil.getRealImagePath(path) || undefined;

function kindOfPost({ isForward, voice, video }: PostRecord): number {
  if (isForward) return FORWARD;
  if (voice) return VOICE_POST;
  return video ? VIDEO_POST : PICTURE_POST;
}

function authorOf({ createAccountId = '' }: PostRecord): { nickname?: string; headImage?: string } {
  const { nickname, headImage } = G.postListMgr.getAccountInfoCtrl(createAccountId)?.data ?? {};
  return { nickname, headImage };
}

function firstPictureOf(post: PostRecord): string | undefined {
  return post.video?.coverPhotoUrl ?? G.picturesOf(post)[0];
}

function secondsOf({ voice }: PostRecord): number | undefined {
  return voice?.timeLength === undefined ? undefined : Math.round(Number(voice.timeLength));
}

/** Fields that depend on the reader and must not be sent to the friend. */
const OF_THE_READER: readonly string[] = [
  'isLike',
  'isCollection',
  'isFollow',
  'distance',
  'circleAuthorityVo',
  'recommendTime',
];

function postSubject(post: PostRecord): Own {
  const origin = post.isForward ? (post.originPost ?? post) : post;
  const { id: postId = '', title, content, circleId, gambitIdList } = post;
  const { LANG } = G;
  const [before, after] = G.appInfo.isCN
    ? [LANG.post_shareType_copy_tip_one, LANG.post_shareType_copy_tip_two]
    : [LANG.post_shareType_copy_tip_one_zirvol, LANG.post_shareType_copy_tip_two_zirvol];
  return {
    // Nothing is left of a forwarded post that was deleted, except what was written about it.
    title: origin.title || origin.content || title || content || '',
    picture: addressOf(firstPictureOf(origin)),
    isFilm: !!origin.video,
    seconds: secondsOf(origin),
    occasion: '捎句话',
    kind: 'SHARE_POST',
    // The friend's phone may not have the author's record.
    content: JSON.stringify({ ...post, ...authorOf(post) }, (field, value) =>
      OF_THE_READER.includes(field) ? undefined : value,
    ),
    record: (otherAccountId) =>
      new Promise((done, fail) =>
        G.postListMgr.createSharePost({ postId, otherAccountId, type: RECORD.post }, done, fail),
      ),
    push: { type: PUSH.post, postType: kindOfPost(post), content: title || content, roomName: '' },
    link: { postId },
    copy: (link) =>
      `${authorOf(origin).nickname ?? authorOf(post).nickname ?? ''} ${before}%${postId}%，${link}，${after}`,
    report: { share_type: '动态', topic_id: gambitIdList, circle_id: circleId, post_id: postId },
    origin,
  };
}

const GAME_REPORTS: Readonly<Record<string, string>> = { game: '游戏大厅分享', gameShare: '游戏每日分享' };

function gameSubject(game: Game): Own {
  const { id, appId, title = '', photo, shareParam, roomInfo } = game;
  const { name = appId, icon } = gameMap[appId] ?? {};
  const { external_sharing_game_2, external_sharing_game_3 } = G.LANG;
  return {
    title,
    picture: addressOf(photo?.split(',')[0]),
    icon,
    occasion: '捎句话',
    kind: 'GAME_ROOM_INVITE',
    content: JSON.stringify(game),
    record: (otherAccountId) => G.APIClient.forwardPostShareCreate({ roomId: id, otherAccountId, type: RECORD.game }),
    push: {
      type: PUSH.game,
      gameName: name,
      param: shareParam,
      gameVenues: roomInfo?.gameLimitCount ?? null,
      roomNum: roomInfo?.roomId ?? null,
    },
    link: { postId: id, type: LINK.game, param: shareParam },
    copy: (link) =>
      `${title}${link}，${G.appInfo.isCN && G.LangAdapter.isChina() ? external_sharing_game_2 : external_sharing_game_3}`,
    report: { share_type: GAME_REPORTS[id] ?? '游戏房间分享', gameName: name },
  };
}

const isFlat = (value: unknown): boolean => typeof value !== 'object' && typeof value !== 'function';

function roomSubject(room: Room): Own {
  const { id = '', name = '', createAccountId = '', createNickname, realCoverSource, gameType = 0 } = room;
  const playWay = getPartyPlayWayTypeNameByGameTypeId(gameType);
  const content = JSON.stringify({
    room_id: id,
    name,
    room_owner: { id: createAccountId, name: createNickname, avatar: realCoverSource },
    description: ke.STR.placeholder(G.LANG.party_share_join_us, { partytype: playWay }),
    origin_json_data: Object.fromEntries(Object.entries(room).filter(([, value]) => isFlat(value))),
  });
  return {
    title: name,
    picture: realCoverSource,
    occasion: '捎句话',
    kind: 'VOICE_ROOM_INVITE',
    content,
    record: (otherAccountId) => G.APIClient.forwardPostShareCreate({ roomId: id, otherAccountId }),
    push: { type: PUSH.room, postType: 0, content, roomName: name },
    link: { postId: id, type: LINK.room },
    copy: (link) => `${worded('【晴果APP】快来和我们一起语音派对，嗨趣无限！')} %${id}%${createAccountId}% ${link}`,
    report: {
      share_type: '语音房',
      topic_id: '',
      circle_id: '',
      post_id: id,
      chatroom_id: id,
      account_id: createAccountId,
    },
  };
}

const isGame = (shared: object): shared is Game => 'isInviteGame' in shared && !!shared.isInviteGame;
const isRoom = (shared: object): shared is Room => 'realCoverSource' in shared;

/** Posts are observable records, everything else is a plain one. */
export function subjectOf(given: Shared | PostInfoItemCtrl, asked?: Asked['shareState']): Subject {
  const { shareState = asked, ...shared }: Shared = given instanceof PostInfoItemCtrl ? given.data : given;
  const own = isGame(shared) ? gameSubject(shared) : isRoom(shared) ? roomSubject(shared) : postSubject(shared);
  return { ...own, shared, shareState };
}
