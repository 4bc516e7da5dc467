import { G, ke } from '../../../framework';

const GONE = [0, 2, 3];
const DELETED = 2;
const SHIELDED = 3;

/** What has become of the post while its pictures were on a screen; `leave` when there is nothing left to see. */
export async function checkPost(postId: number | string): Promise<{ isGone: boolean; leave: boolean }> {
  const status = await G.APIClient.postCheckStatus<number>({ postId }).catch(ke.quietly);
  if (status === DELETED) {
    G.postListMgr.deletePostInfoItem(postId);
    G.emitter.emit('event_refresh', postId);
    G.emitter.emit('event_close_detail_page', postId);
    ke.MSG.show(G.LANG.moment_has_been_delete);
  }
  if (status === SHIELDED) ke.MSG.show(G.LANG.chat_share_content_shield);
  return { isGone: GONE.includes(status ?? -1), leave: status === DELETED || status === SHIELDED };
}
