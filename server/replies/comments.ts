import { POST_STATUS } from '../../src/data/config/posts';
import type { RecordOf } from '../../src/data/records';
import { POST_PAGES, type SignedComment } from '../../src/data/requests/posts';
import { ownProfile } from '../community/accountRecords';
import type { Comment } from '../community/comments';
import type { Call, Router } from '../router';
import { pageOf } from './lists';
import { ANSWER, saidOf } from './posts';

type CommentRecord = RecordOf<'IPostComment'>;

const NEWEST = 1;

type Reader = Pick<Call, 'world' | 'me'>;

/** Pages outside the data model need the author's data inside each comment, and the name of whom it answers. */
function signed(comment: CommentRecord, reader: Reader): CommentRecord {
  const author = (comment.author ?? {}) as RecordOf<'IAccountInfo'>;
  const { nickname, remarkName, headImage, headFrame, sex, accountType, roleVipList, userBageList } = author;
  const { replyAccountId: answered } = comment;
  const face = {
    nickname,
    remarkName,
    headImage,
    headFrame,
    sex,
    accountType,
    roleVipList,
    userBageList,
    replyName: answered ? reader.world.faceFor(reader.me, Number(answered)).nickname : undefined,
  } satisfies Partial<SignedComment>;
  return { ...comment, ...face, replyVoList: comment.replyVoList?.map((reply) => signed(reply, reader)) };
}

const quoted = (
  { id, postId, accountId, content, photo, createTime, inviteAccountInfos }: Comment,
  nickname: string,
) => ({
  id,
  postId,
  accountId,
  acccountId: accountId,
  nickname,
  content,
  photo,
  createTime,
  inviteAccountInfos,
});
const ownComment = ({ world, me }: Reader, comment: Comment) => {
  const { id, content, photo, createTime, postId, likes, inviteAccountInfos } = comment;
  const post = world.posts.find(postId);
  const isOpen = !!post && world.posts.isOpenTo(me, post);
  const answered = world.posts.comments.answeredBy(comment);
  const { nickname } = world.faceFor(me, answered?.accountId ?? me);
  return {
    ...(isOpen && world.posts.withAuthor(post, me)),
    id: postId,
    // As when it is requested: a post that the reader may not open doesn't exist for them.
    postStatus: isOpen ? POST_STATUS.open : POST_STATUS.deleted,
    cid: id,
    commentContent: content,
    commentInviteAccountInfos: inviteAccountInfos,
    commentPhoto: photo,
    commentCreateTime: createTime,
    likeCount: likes.size,
    isLike: Number(likes.has(me.id)),
    ownAccountId: me.id,
    ownNickname: ownProfile(me).nickname,
    ownHeadImage: ownProfile(me).headImage,
    ...(answered && { replyCommentVo: quoted(answered, nickname) }),
  };
};

/** Comments on posts, for the pages that show them. */
export function comments(router: Router): void {
  const { on, reads } = router.community();

  reads(POST_PAGES.postCommentList, (call) => {
    const { world, me } = call;
    const { postId = 0, sort, commentId } = call.body;
    const { comments } = world.posts;
    const all = comments.on(world.posts.need(postId, me).id).filter(({ parentId }) => !parentId);
    if (sort === NEWEST) all.reverse();
    else {
      // The reader's own comments come first, the latest at the top.
      const own = ({ id, accountId }: Comment) => (accountId === me.id ? id : 0);
      all.sort((a, b) => own(b) - own(a) || b.likes.size - a.likes.size);
    }
    // The comment that the reader has followed a link to comes first.
    const wanted = comments.find(commentId);
    const isWanted = ({ id }: Comment) => id === (wanted?.parentId ?? wanted?.id);
    if (wanted) all.sort((a, b) => Number(isWanted(b)) - Number(isWanted(a)));
    const list = pageOf(call, all, ({ id }) => id).map((comment) => signed(comments.record(comment, me), call));
    const commentCount = all.reduce((sum, comment) => sum + 1 + comments.below(comment).length, 0);
    return { data: { list, commentCount } };
  });
  on(POST_PAGES.postCommentCreate, (call) => {
    const { world, me } = call;
    const { postId, content, photo, parentCommentId, commentId } = call.body;
    const id = parentCommentId ?? commentId;
    world.bans.checkWords(me);
    const comment = saidOf({ postId, content, photo, id, type: Number(id) ? ANSWER : undefined }, world);
    return signed(world.posts.comments.record(world.posts.comments.publish(me, comment), me), call);
  });
  on(POST_PAGES.postCommentDelete, ({ world, me, body }) => world.posts.comments.delete(body.commentId, me));
  reads(POST_PAGES.postOwnComment, (call) => {
    const own = call.world.posts.comments.all.filter(({ accountId }) => accountId === call.me.id).reverse();
    return pageOf(call, own, ({ id }) => id).map((comment) => ownComment(call, comment));
  });
}
