import { SCENE } from '../../../data/config/scenes';
import { G, ke } from '../../../framework';
import type { Attached } from '../writing/attached';
import type { Writing } from '../writing/Writing';
import { type CommentParam, sendComment } from './sendComment';

export interface Submission {
  commentParam: CommentParam;
  writing: Writing;
  /** Closes the sheet. */
  close: () => void;
  /** Called instead of sending the comment here. */
  onSend?: (text: string, photo?: Attached) => void;
  onCommentEnd?: (comment: { content: string }) => void;
}

const isInRoom = ({ commentParam }: Submission): boolean => commentParam.source === 'voice_room';

/** The caller sends the text after it has been moderated. */
function handOver(submission: Submission, onSend: NonNullable<Submission['onSend']>): void {
  const { commentParam, writing, close } = submission;
  const { outgoing } = writing;
  const { photo } = writing.data;
  const isRoom = isInRoom(submission);
  const done = (): void => {
    writing.setData({ isSending: false });
    onSend(outgoing, photo);
    // While offline, the room keeps the text as a draft.
    if (!isRoom || G.NetInfoUtil.state.isConnected) writing.clear();
    close();
  };
  const content = outgoing.trim();
  if (!content) return done();
  writing.setData({ isSending: true });
  G.commonCtrl.checkPartySensitiveWord({ ...(isRoom && commentParam), content }, done, () =>
    writing.setData({ isSending: false }),
  );
}

/** Sends what the user has written in the sheet, and closes it. */
export async function submitComment(submission: Submission): Promise<void> {
  const { commentParam, writing, close, onSend, onCommentEnd } = submission;
  if (writing.isEmpty || writing.data.isSending) return;
  if (!G.CheckRealNameAuthentication(SCENE.speak, isInRoom(submission) ? '公屏评论' : '评论', close)) return;
  if (onSend) return handOver(submission, onSend);
  const { text: content } = writing;
  if (!(await writing.send(() => sendComment(commentParam, writing)))) return;
  close();
  ke.MSG.show(G.LANG.comment_success);
  onCommentEnd?.({ content });
  ke.send('COMMENTS_CHANGED', commentParam.postId);
}
