import type { RecordOf } from '../../data/records';
import { COMMENT_LIST, POSTS } from '../../data/requests/posts';
import { ke } from '../../framework';
import { type Id, isSame } from '../ids';
import { mgrOf } from '../mgrClass';
import { recordCtrl } from '../recordClass';

type Comment = RecordOf<'IPostComment'>;

export class PostCommentCtrl extends recordCtrl('IPostComment') {
  static __className = 'G.PostCommentCtrl';
}

const toggled = ({ isLike, likeCount = 0 }: Comment): Comment =>
  isLike === 1 ? { isLike: 0, likeCount: likeCount - 1 } : { isLike: 1, likeCount: likeCount + 1 };

/**
 * The comments of the most recently opened post, for code outside this repository. The app's own pages load them in
 * `src/features/posts/comments`.
 */
export class PostCommentMgr extends mgrOf(PostCommentCtrl, 'id') {
  static __className = 'G.PostCommentMgr';

  receiveList(page: { currentPage?: number; postId?: Id }, onOk?: () => void): void {
    if (page.currentPage === 1) this.rmMbMap();
    this.ask(COMMENT_LIST, page, onOk);
  }
  /** 0 oldest first, 1 newest first. */
  getSortMbs(order: 0 | 1): PostCommentCtrl[] {
    return ke.ARR.sort(this.getMbs(), [order === 0 ? 'createTime' : 'createTime:desc']);
  }

  postCommentLike(like: { commentId?: Id; parentCommentId?: Id }, onOk?: () => void): void {
    this.ask(POSTS.postLike, like, () => {
      const { commentId = '', parentCommentId } = like;
      const parent = parentCommentId ? this.getMb(parentCommentId) : undefined;
      const comment = parentCommentId ? undefined : this.getMb(commentId);
      parent?.setData({
        replyVoList: parent.replyVoList?.map((reply) =>
          isSame(reply.id, commentId) ? { ...reply, ...toggled(reply) } : reply,
        ),
      });
      comment?.setData(toggled(comment.data));
      onOk?.();
    });
  }
}
