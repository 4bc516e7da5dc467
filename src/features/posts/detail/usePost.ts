import { useCallback, useEffect, useRef, useState } from 'react';
import { POST_STATUS } from '../../../data/config/posts';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { useHear } from '../../../framework/rx';
import { type Id, isSame } from '../../../model/ids';
import { isEnd } from '../../../model/posts/deletedPosts';
import { leaveToPage } from '../../../ui';
import { postOf } from '../feed/postOf';
import { type Post, type PostRecord, placeOf } from '../post';

interface FoundPost {
  post?: Post;
  /** The server has confirmed that the post still exists. */
  isConfirmed: boolean;
  /** Why loading has failed. */
  code?: number | string;
  retry: () => void;
}

interface Closing {
  /** Whether the page is still open. */
  isOpen: () => boolean;
  /** Closes the page; returns whether that happens at once. The reason is shown on the page below. */
  leave: (reason?: string) => boolean;
}
/** Closes the page of a missing post once, as soon as nothing is above it. */
function useClosing(): Closing {
  const state = useRef<'here' | 'leaving' | 'gone'>('here');
  const [isOver, setOver] = useState(false);
  const isFocused = G.useNavState();
  useEffect(() => {
    if (isOver && isFocused) G.moduleMgr.goBack();
  }, [isOver, isFocused]);
  useEffect(() => {
    state.current = 'here';
    return () => {
      state.current = 'gone';
    };
  }, []);
  const isOpen = useCallback(() => state.current === 'here', []);
  const leave = useCallback((reason?: string) => {
    if (state.current !== 'here') return false;
    state.current = 'leaving';
    if (reason) ke.MSG.show(reason);
    setOver(true);
    return true;
  }, []);
  return { isOpen, leave };
}

/** The post to show until the server has answered. Posts from chats and forwards are incomplete. */
function atOnce(given: PostRecord | undefined): Post | undefined {
  if (!given?.createAccountId) return undefined;
  const known = G.postListMgr.getShownPost(given.id ?? '');
  return known?.createAccountId ? known : postOf(given);
}

/** Loads the post from the server, as lists may have an old version. Closes the page if it was deleted. */
export function usePost(id: Id, given: PostRecord | undefined): FoundPost {
  const [post, setPost] = useState(() => atOnce(given));
  const [isConfirmed, setConfirmed] = useState(false);
  const [code, setCode] = useState<number | string>();
  const { isOpen, leave } = useClosing();
  const load = useCallback(() => {
    /** The content disappears even before the reader has seen the reason. */
    const close = (reason: string): boolean => {
      setPost(undefined);
      setCode(undefined);
      return leave(reason);
    };
    const forget = (): void => {
      if (!close(G.LANG.moment_has_been_delete)) return;
      G.postListMgr.deletePostInfoItem(id);
      ke.send('POST_GONE', id);
    };
    setCode(undefined);
    const checked = G.APIClient.postCheckStatus({ postId: id }).catch(ke.regardless(() => undefined));
    void checked.then((status) => {
      if (status === POST_STATUS.deleted) forget();
      if (status === POST_STATUS.blocked) close(G.LANG.chat_share_content_shield);
    });
    const take = ([fresh]: readonly Post[]) => {
      if (!isOpen()) return;
      if (!fresh) return setCode(ke.BAD_ANSWER);
      setPost(fresh);
      setConfirmed(true);
      G.biCommunity.event('post_browsed', { post_id: id, ...placeOf(fresh) });
    };
    G.postListMgr.postDetail({ postId: id }, take, (error) => {
      if (error.code !== CFG_ID.c_msgCode.POST_NOT_EXIST) return setCode(leaveToPage(error));
      ke.quietly(error);
      // A blocked post doesn't exist for its readers either, but they are told so.
      void checked.then((status) => status !== POST_STATUS.blocked && forget());
    });
  }, [id, isOpen, leave]);
  useEffect(load, [load]);
  useHear({
    event_close_detail_page: (gone) => {
      if (isSame(gone, id)) leave();
    },
    UPDATE_POST_LIST_ITEM: ({ operation, item }) => {
      if (isEnd(operation) && isSame(item.id, id)) leave();
    },
  });
  return { post, isConfirmed, code, retry: load };
}
