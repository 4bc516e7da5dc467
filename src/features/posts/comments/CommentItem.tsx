import { memo, type ReactNode, useEffect, useRef, useState } from 'react';
import type { View as Box } from 'react-native';
import { MODERATOR } from '../../../data/config/accounts';
import { closedUp } from '../../../data/config/posts';
import { G, ke } from '../../../framework';
import { Image, Text, TouchableOpacity, View } from '../../../framework/rx';
import { type Id, isSame } from '../../../model/ids';
import {
  ActionSheet,
  copyText,
  du,
  FramedAvatar,
  openUser,
  Sex,
  TimeAgo,
  UserBadges,
  useOwnLanguage,
} from '../../../ui';
import { GREY_550, GREY_850 } from '../../../ui/colours';
import { RoleLabel } from '../../../ui/people/beside';
import { nameOf } from '../../../ui/people/user';
import { LikeButton } from '../card/LikeButton';
import { LIKED, Pop } from '../card/Menu';
import { tell } from '../changes';
import { LINK, PostRichText } from '../text/PostRichText';
import { isOnlyEmoji } from '../text/stickers';
import { CommentImage } from './CommentImage';
import { type Comment, CommentType, isMine, mentionsIn, photosOf, type Target } from './comments';

const SHOWN_REPLIES = 2;
/** Of a comment with many short lines, which would push all others off the screen. */
const SHOWN_LINES = 10;
/** A thread with hundreds of answers is drawn in steps, so that the phone goes on responding. */
const STEP = 20;
const COMMENT = 2;
const AFTER_MENU_MS = 500;

interface CommentItemProps {
  data: Comment;
  /** The comment that the reader came for: its thread is expanded. */
  wantedId?: Id;
  onReply: (target: Target) => void;
  /** Called when there are new answers. */
  onGrow: (thread: Box) => void;
  /** Called with the changed comment. */
  onLike: (comment: Comment) => void;
  /** Called after the server has deleted it. */
  onDelete: (comment: Comment) => void;
}

/** A comment with its answers. */
export function CommentItem({ data, wantedId, onReply, onGrow, ...deeds }: CommentItemProps): ReactNode {
  const replies = data.replyVoList ?? [];
  const [isOpen, setOpen] = useState(() => replies.slice(SHOWN_REPLIES).some(({ id }) => isSame(id, wantedId)));
  const [drawn, setDrawn] = useState(STEP);
  useEffect(() => {
    if (!isOpen || drawn >= replies.length) return;
    const timer = ke.setTimeout(() => setDrawn(drawn + STEP), 0);
    return () => ke.clearTimeout(timer);
  }, [isOpen, drawn, replies.length]);
  const [before] = useState(() => new Set(replies.map(({ id }) => String(id))));
  // The user's new answers are visible in a folded thread too.
  const isShown = (reply: Comment, at: number) =>
    at < SHOWN_REPLIES || (isMine(reply) && !before.has(String(reply.id)));
  const shown = isOpen ? replies.slice(0, drawn) : replies.filter(isShown);
  const { accountId = '' } = data;
  const thread = useRef<Box>(null);
  const known = useRef(replies.length);
  useEffect(() => {
    if (replies.length > known.current && thread.current) onGrow(thread.current);
    known.current = replies.length;
  });
  const latest = useRef({ ...deeds, onReply, accountId });
  latest.current = { ...deeds, onReply, accountId };
  // Always the same functions, so that a like or a new answer doesn't draw the whole thread again.
  const [does] = useState(() => ({
    onReply(comment: Comment): void {
      const type = comment.type === CommentType.toPost ? CommentType.toComment : CommentType.toAnswer;
      const { accountId } = latest.current;
      latest.current.onReply({ type, id: comment.id ?? '', accountId, name: nameOf(comment) });
    },
    onLike: (comment: Comment) => latest.current.onLike(comment),
    onDelete: (comment: Comment) => latest.current.onDelete(comment),
  }));
  return (
    <View ref={thread} collapsable={false} style={THREAD}>
      <Said {...does} data={data} size={76}>
        {replies.length > 0 && (
          <>
            {shown.map((reply) => (
              <Said {...does} key={reply.id} data={reply} size={52} />
            ))}
            {!isOpen && replies.length > shown.length && (
              <TouchableOpacity accessibilityRole="button" onPress={() => setOpen(true)}>
                <Text style={[LINK, { fontSize: du(26), paddingBottom: du(12) }]}>
                  {G.LangAdapter.pluralAdapter(replies.length - shown.length, 'more_reply')}
                </Text>
              </TouchableOpacity>
            )}
          </>
        )}
      </Said>
    </View>
  );
}

/** The author's roles in the post or its circle. */
const RANKS = [
  ['isPostCreator', 'author'],
  ['isCircleAdmin', 'circle_owner'],
  ['isSmallCircleAdmin', 'small_circle_owner'],
] as const;

interface SaidProps extends Pick<CommentItemProps, 'data' | 'onLike' | 'onDelete'> {
  size: number;
  onReply: (comment: Comment) => void;
  children?: ReactNode;
}

const Said = memo(({ data, size, onReply, onLike, onDelete, children }: SaidProps): ReactNode => {
  const { content = '' } = data;
  const translation = useCommentLanguage(data);
  const [isWhole, setWhole] = useState(false);
  const isFolded = !isWhole && translation.words.split('\n').length > SHOWN_LINES;
  const openMenu = (isText: boolean) => () => ActionSheet.show({ actions: actionsOf(data, isText, onDelete) });
  const reply = () => onReply(data);
  const photos = photosOf(data);
  // On the small avatars of answers a badge would cover the face.
  const face = data.type === CommentType.toPost ? data : { ...data, accountType: undefined };
  return (
    <View style={{ flexDirection: 'row', marginBottom: du(14) }}>
      <View>
        <FramedAvatar data={face} size={size} disShowVoiceRoomState />
        {children && <View style={THREAD_LINE} />}
      </View>
      <View style={{ flex: 1, marginLeft: du(20) }}>
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: du(8) }}>
          <Text numberOfLines={1} role="link" style={NAME} onPress={() => openUser(data)}>
            {nameOf(data)}
          </Text>
          <Sex sex={data.sex} icons={['ic_sex_1', 'ic_sex_2']} size={du(24)} />
          {RANKS.map(([field, role]) => !!data[field] && <RoleLabel key={field} name={role} />)}
          <UserBadges data={data} />
          <View style={{ flex: 1 }} />
          <Like comment={data} onLike={onLike} />
        </View>
        {!!content.trim() && (
          <TouchableOpacity
            accessibilityRole="button"
            activeOpacity={0.7}
            style={LEFT_OF_HEART}
            onPress={reply}
            onLongPress={openMenu(true)}
          >
            <Text numberOfLines={isFolded ? SHOWN_LINES : undefined} style={WORDS}>
              {data.type === CommentType.toAnswer && !!data.replyName && (
                <>
                  {`${G.LANG.reply} `}
                  <Text role="link" style={LINK} onPress={() => openUser({ accountId: data.replyAccountId })}>
                    {`@${ke.isolated(data.replyName)}`}
                  </Text>
                  {': '}
                </>
              )}
              <PostRichText content={translation.words} inviteAccountInfos={mentionsIn(data)} style={WORDS} />
            </Text>
          </TouchableOpacity>
        )}
        {isFolded && (
          <TouchableOpacity accessibilityRole="button" hitSlop={du(12)} onPress={() => setWhole(true)}>
            <Text style={[LINK, { marginTop: du(8), fontSize: du(26) }]}>{G.LANG.readmore}</Text>
          </TouchableOpacity>
        )}
        {photos.length > 0 && (
          <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: du(12), marginTop: du(12) }}>
            {photos.map((photo, index) => (
              <CommentImage
                key={photo}
                photoList={photos}
                curIndex={index}
                onLongPress={openMenu(data.type !== CommentType.toPost)}
              />
            ))}
          </View>
        )}
        <View style={{ flexDirection: 'row', gap: du(32), marginVertical: du(10) }}>
          <TimeAgo time={Number(data.createTime)} style={SMALL} />
          <TouchableOpacity accessibilityRole="button" hitSlop={du(12)} onPress={reply}>
            <Text style={[SMALL, { fontWeight: '600' }]}>{G.LANG.reply}</Text>
          </TouchableOpacity>
          {translation.isOffered && (
            <TouchableOpacity accessibilityRole="button" hitSlop={du(12)} onPress={translation.toggle}>
              <Text style={SMALL}>{translation.isTranslated ? G.LANG.look_origin : G.LANG.look_translate}</Text>
            </TouchableOpacity>
          )}
          <View style={{ flex: 1 }} />
          <TouchableOpacity
            accessibilityRole="button"
            aria-label={G.LANG.more}
            hitSlop={du(16)}
            onPress={openMenu(true)}
          >
            <Image source="more_operation" resizeMode="contain" tintColor={GREY_550} style={SIGN} />
          </TouchableOpacity>
        </View>
        {children && <View style={{ marginTop: du(16) }}>{children}</View>}
      </View>
    </View>
  );
});

function Like({ comment, onLike }: Pick<SaidProps, 'onLike'> & { comment: Comment }): ReactNode {
  const { postId = '', id: commentId = '', isLike, likeCount = 0, type, circleId, gambitIdList } = comment;
  const show = (isLiked: boolean): void => {
    if (!!isLike === isLiked) return;
    const by = isLiked ? 1 : -1;
    onLike({ ...comment, isLike: Number(isLiked), likeCount: Math.max(0, likeCount + by) });
    G.postListMgr.updatePostLikeCount(postId, isLiked);
    if (type !== CommentType.toPost) tell('praise', { id: postId, postLikeCount: by, isComment: true });
  };
  return (
    <LikeButton
      likeParams={{
        postId,
        commentId,
        likeType: COMMENT,
        likedAccountId: G.accCtrl.data.accountId,
        ...(type !== CommentType.toPost && { circleId, gambitIdList }),
      }}
      hitSlop={AROUND_HEART}
      style={{ flexDirection: 'row', alignItems: 'center', gap: du(8), padding: du(6), marginRight: du(-6) }}
      isLiked={!!isLike}
      count={likeCount}
      show={show}
    >
      <Text style={{ fontSize: du(24), color: isLike ? LIKED : GREY_550 }}>
        {likeCount > 0 ? G.convertNum(likeCount) : ''}
      </Text>
      <Pop isOn={!!isLike}>
        <Image source={isLike ? 'square_liked' : 'square_like'} tintColor={isLike ? LIKED : HEART} style={SIGN} />
      </Pop>
    </LikeButton>
  );
}

function actionsOf(comment: Comment, isText: boolean, onDelete: (comment: Comment) => void) {
  const { id: commentId, content = '', canDelete } = comment;
  const { accountType } = G.accCtrl.data;
  const isOwn = isMine(comment);
  const report = (): void => {
    const reportSuccess = () => {
      ke.MSG.show(G.LANG.report_success);
      G.biCommunity.event('report_content', { report_type: '评论' });
    };
    const params = { uuId: commentId, reportType: '0', reportSource: 'post_comment' as const };
    setTimeout(() => G.moduleMgr.push('Report', { param: { params, reportSuccess, content: comment } }), AFTER_MENU_MS);
  };
  const remove = () =>
    G.postListMgr.deletePostComment({ commentId, accountType }, () => {
      ke.MSG.show(G.LANG.delete_success);
      onDelete(comment);
    });
  return [
    ...(isOwn ? [] : [{ title: G.LANG.report, onPress: report }]),
    ...(canDelete || accountType === MODERATOR
      ? [{ title: G.LANG.common_btn_del, isDestructive: true, onPress: remove }]
      : []),
    ...(isText && content ? [{ title: G.LANG.copy, onPress: () => void copyText(content) }] : []),
  ];
}

/** The translation of a comment, once the reader has asked for it. */
function useCommentLanguage(comment: Comment) {
  const { id: commonId, content = '', lang } = comment;
  const translation = useOwnLanguage(closedUp(content.trim()), '评论', { commonId, translateType: COMMENT });
  const isForeign = lang !== undefined && lang !== G.sdkCfg.appConfigData.rnLang;
  const isOffered = !G.appInfo.isCN && !!content && isForeign && !isMine(comment) && !isOnlyEmoji(content);
  return { isOffered, ...translation };
}

const THREAD = { paddingHorizontal: du(32), paddingTop: du(28), paddingBottom: du(4), backgroundColor: '#FFF' };
/** From the face of whoever began the thread down to the last answer. */
const THREAD_LINE = {
  flex: 1,
  alignSelf: 'center',
  width: 2,
  marginTop: du(12),
  marginBottom: du(24),
  borderRadius: 1,
  backgroundColor: '#ECE9F8',
} as const;
const AROUND_HEART = { top: du(24), bottom: du(24), left: du(16), right: du(32) };
/** A press a little below the heart shouldn't hit the words, which open the keyboard. */
const LEFT_OF_HEART = { marginRight: du(48) };
const HEART = '#8C8AA3';
/** Heart and menu stand below each other at the right margin. */
const SIGN = { width: du(36), height: du(36) };
const NAME = { flexShrink: 1, fontSize: du(27), lineHeight: du(38), fontWeight: '700', color: GREY_850 } as const;
const WORDS = { fontSize: du(30), lineHeight: du(43), color: GREY_850 };
const SMALL = { fontSize: du(24), color: GREY_550 };
