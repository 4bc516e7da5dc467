import { useCallback, useEffect, useRef, useState } from 'react';
import { G, ke } from '../../../framework';
import { type Id, isSame } from '../../../model/ids';
import { keep, postOf } from '../feed/postOf';
import { type Post, type PostRecord, placeOf } from '../post';

/** How the server calls a post that nobody sees any more. */
enum Status {
  deleted = 2,
  hidden,
}
const NO_SUCH_POST = 601;
const DETAIL = 9;

interface FoundPost {
  post?: Post;
  /** There is nothing to show until another try. */
  hasFailed: boolean;
  retry: () => void;
}

interface WayOut {
  /** Nobody is on the way out yet. */
  isHere: () => boolean;
  /** Answers whether it leads back now. */
  leave: (reason: string) => boolean;
}
/** Leads back from a page without a post, once and only while the page is there. */
function useWayOut(): WayOut {
  const state = useRef<'here' | 'leaving' | 'gone'>('here');
  useEffect(() => {
    state.current = 'here';
    return () => {
      state.current = 'gone';
    };
  }, []);
  const isHere = useCallback(() => state.current === 'here', []);
  const leave = useCallback((reason: string) => {
    if (state.current !== 'here') return false;
    state.current = 'leaving';
    G.Tools.KeMsg(reason, () => state.current === 'leaving' && G.moduleMgr.goBack());
    return true;
  }, []);
  return { isHere, leave };
}

/** The post from the server: what a list remembers of it may be old. Leaves when it is gone. */
export function usePost(id: Id, given: PostRecord | undefined): FoundPost {
  const [post, setPost] = useState(() => (given?.createAccountId ? postOf(given) : undefined));
  const [hasFailed, setFailed] = useState(false);
  const { isHere, leave } = useWayOut();
  const load = useCallback(() => {
    /** What nobody may see is gone before the reader has read why. */
    const close = (reason: string): boolean => {
      setPost(undefined);
      setFailed(false);
      return leave(reason);
    };
    const forget = (): void => {
      if (!close(G.LANG.moment_has_been_delete)) return;
      G.postListMgr.deletePostInfoItem(id);
      G.emitter.emit('event_refresh', id);
    };
    setFailed(false);
    G.APIClient.postCheckStatus<number>({ postId: id }).then((status) => {
      if (status === Status.deleted) forget();
      if (status === Status.hidden) close(G.LANG.chat_share_content_shield);
    }, ke.quietly);
    const take = () => {
      if (!isHere()) return;
      const [fresh] = G.postListMgr.getMb(G.postListMgr.getListName(DETAIL))?.getItemCtrlList() ?? [];
      if (!fresh) return setFailed(true);
      setPost(keep(fresh));
      G.biCommunity.event('post_browsed', { post_id: id, ...placeOf(fresh) });
    };
    G.postListMgr.postDetail({ postId: id }, take, (error) => {
      ke.quietly(error);
      if (error.code === NO_SUCH_POST) forget();
      else setFailed(isHere());
    });
  }, [id, isHere, leave]);
  useEffect(() => {
    const back = (gone: Id): void => {
      if (isSame(gone, id)) G.moduleMgr.goBack();
    };
    load();
    G.emitter.on('event_close_detail_page', back);
    return () => {
      G.emitter.off('event_close_detail_page', back);
      ke.emitter.emit('VIDEO_PLAY_STATE', { isPlay: false });
    };
  }, [id, load]);
  return { post, hasFailed, retry: load };
}
