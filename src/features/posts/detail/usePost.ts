import { useCallback, useEffect, useState } from 'react';
import { G, ke } from '../../../framework';
import type { Id } from '../../../model/ids';
import { keep, postOf } from '../feed/postOf';
import { type Post, type PostRecord, placeOf } from '../post';

const DELETED = 2;
const HIDDEN = 3;
const DETAIL = 9;

export interface FoundPost {
  post?: Post;
  /** There is nothing to show until another try. */
  hasFailed: boolean;
  retry: () => void;
}

/** The post from the server: what a list remembers of it may be old. Leaves when it is gone. */
export function usePost(id: Id, given: PostRecord | undefined): FoundPost {
  const [post, setPost] = useState(() => (given?.createAccountId ? postOf(given) : undefined));
  const [hasFailed, setFailed] = useState(false);
  const load = useCallback(() => {
    const leave = (text: string) => G.Tools.KeMsg(text, () => G.moduleMgr.goBack());
    setFailed(false);
    G.APIClient.postCheckStatus<number>({ postId: id }).then(
      (status) => {
        if (status === DELETED) {
          G.postListMgr.deletePostInfoItem(id);
          G.emitter.emit('event_refresh');
          leave(G.LANG.moment_has_been_delete);
        } else if (status === HIDDEN) leave(G.LANG.chat_share_content_shield);
      },
      () => {},
    );
    const take = () => {
      const [fresh] = G.postListMgr.getMb(G.postListMgr.getListName(DETAIL))?.getItemCtrlList() ?? [];
      if (!fresh) return setFailed(true);
      setPost(keep(fresh));
      G.biCommunity.event('post_browsed', { post_id: id, ...placeOf(fresh) });
    };
    G.postListMgr.postDetail({ postId: id }, take, () => setFailed(true));
  }, [id]);
  useEffect(() => {
    const back = () => G.moduleMgr.goBack();
    load();
    G.emitter.on('event_close_detail_page', back);
    return () => {
      G.emitter.off('event_close_detail_page', back);
      ke.emitter.emit('VIDEO_PLAY_STATE', { isPlay: false });
    };
  }, [load]);
  return { post, hasFailed, retry: load };
}
