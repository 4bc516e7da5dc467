import { POST_STATUS } from '../../src/data/config/posts';
import type { RecordOf } from '../../src/data/records';
import { POST_PAGES } from '../../src/data/requests/posts';
import { ownProfile } from '../community/accountRecords';
import type { Comment } from '../community/comments';
import type { Id } from '../ids';
import type { Call, Router } from '../router';
import { pageOf } from './lists';
import { ANSWER, saidOf } from './posts';

interface Body {
  postId?: Id;
  commentId?: Id;
  parentCommentId?: Id;
  content?: string;
  photo?: string;
  sort?: number;
  currentPage?: number;
  pageSize?: number;
}
type CommentRecord = RecordOf<'IPostComment'>;

const NEWEST = 1;

/** Pages outside the data model need the author's data inside each comment. */
function signed(comment: CommentRecord): CommentRecord {
  const author = (comment.author ?? {}) as RecordOf<'IAccountInfo'>;
  const { nickname, remarkName, headImage, headFrame, sex, accountType, roleVipList, userBageList } = author;
  const face = { nickname, remarkName, headImage, headFrame, sex, accountType, roleVipList, userBageList };
  return { ...comment, ...face, replyVoList: comment.replyVoList?.map(signed) };
}

const ownComment = ({ world, me }: Call<Body>, comment: Comment) => {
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
    ...(answered && { replyCommentVo: { ...answered, acccountId: answered.accountId, nickname } }),
  };
};

/** Comments on posts, for the pages that show them. */
export function comments(router: Router): void {
  const { on, reads } = router.community<Body>();

  reads(POST_PAGES.postCommentList, (call) => {
    const { world, me } = call;
    const { postId = 0, sort, commentId } = call.body;
    const all = [...(world.posts.comments.list(postId, me)?.list ?? [])];
    if (sort === NEWEST) all.reverse();
    else {
      // The reader's own comments come first, the latest at the top.
      const own = ({ id = 0, accountId }: CommentRecord) => (accountId === me.id ? Number(id) : 0);
      all.sort((a, b) => own(b) - own(a) || (b.likeCount ?? 0) - (a.likeCount ?? 0));
    }
    // The comment that the reader has followed a link to comes first.
    const isWanted = ({ id, replyVoList = [] }: CommentRecord) =>
      id === Number(commentId) || replyVoList.some((reply) => reply.id === Number(commentId));
    if (commentId) all.sort((a, b) => Number(isWanted(b)) - Number(isWanted(a)));
    const list = pageOf(call, all, ({ id }) => id).map(signed);
    const commentCount = all.reduce((sum, { replyVoList = [] }) => sum + 1 + replyVoList.length, 0);
    return { data: { list, commentCount } };
  });
  on(POST_PAGES.postCommentCreate, ({ world, me, body }) => {
    const { postId, content, photo, parentCommentId, commentId } = body;
    const id = parentCommentId ?? commentId;
    world.bans.checkWords(me);
    const comment = saidOf({ postId, content, photo, id, type: Number(id) ? ANSWER : undefined }, world);
    return signed(world.posts.comments.record(world.posts.comments.publish(me, comment), me));
  });
  on(POST_PAGES.postCommentDelete, ({ world, me, body }) => world.posts.comments.delete(body.commentId, me));
  reads(POST_PAGES.postOwnComment, (call) => {
    const own = call.world.posts.comments.all.filter(({ accountId }) => accountId === call.me.id).reverse();
    return pageOf(call, own, ({ id }) => id).map((comment) => ownComment(call, comment));
  });
}
