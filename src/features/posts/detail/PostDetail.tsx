import { type ReactNode, useEffect, useRef, useState } from 'react';
import type { ScreenProps } from '../../../app/navigation/ModuleMgr';
import { G, ke } from '../../../framework';
import { Image, Text, View } from '../../../framework/rx';
import { transformSize as du, KeComps, NavHeader, PagedList, type PagedListHandle } from '../../../ui';
import { CPost } from '../card/PostCard';
import type { Post } from '../post';
import { CommentBar, type CommentBarHandle } from './CommentBar';
import { CommentItem } from './CommentRow';
import { type Comment, fetchComments, sendComment, type Target, without } from './comments';

type Id = number | string;
const PAGE_SIZE = 10;
const DELETED = 2;
const HIDDEN = 3;

/** The post from the server: what a list remembers of it may be old. Leaves when it is gone. */
function usePost(id: Id, given: Post | undefined): Post | undefined {
  const [post, setPost] = useState(given);
  useEffect(() => {
    const leave = (text: string) => KeComps.Tools.KeMsg(text, () => G.moduleMgr.goBack());
    G.APIClient.postCheckStatus<number>({ postId: id }).then(
      (status) => {
        if (status === DELETED) {
          G.postListMgr.deletePostInfoItem(id);
          leave(G.LANG.moment_has_been_delete);
        } else if (status === HIDDEN) leave(G.LANG.chat_share_content_shield);
      },
      () => {},
    );
    G.postListMgr.postDetail({ postId: id }, () => {
      const [fresh] = G.postListMgr.getMb('common_9')?.getItemCtrlList() ?? [];
      if (fresh) setPost(fresh);
    });
  }, [id]);
  return post;
}

/** One post with what people say to it. */
export default function PostDetail({ route, navigation }: ScreenProps): ReactNode {
  const { data, isScrollToComment } = route.params as { data: Post & { id: Id }; isScrollToComment?: boolean };
  const post = usePost(data.id, 'setData' in data ? data : undefined);
  const [target, setTarget] = useState<Target>();
  const list = useRef<PagedListHandle<Comment>>(null);
  const bar = useRef<CommentBarHandle>(null);
  useEffect(() => {
    if (isScrollToComment) bar.current?.focus();
  }, [isScrollToComment]);

  const answer = (to?: Target): void => {
    setTarget(to);
    bar.current?.focus();
  };
  const count = (change: number): void => void post?.setData({ commentCount: (post.commentCount ?? 0) + change });
  const send = async (text: string): Promise<void> => {
    await sendComment(data.id, text, target);
    setTarget(undefined);
    count(1);
    list.current?.refreshWithOutAnimate();
  };
  const remove = (comment: Comment): void => {
    const { accountType } = G.accCtrl.data;
    G.postListMgr.deletePostComment({ commentId: comment.id, accountType }, () => {
      count(-1 - (comment.replyVoList?.length ?? 0));
      list.current?.updateData(without(list.current.getData(), comment));
    });
  };
  const change = (operation: string): void => {
    if (!['del', 'shield', 'personalShield'].includes(operation)) return;
    ke.emit('PUBLISH_SUCCESS');
    navigation.goBack();
  };

  return (
    <View style={{ flex: 1, backgroundColor: '#F6F5FD' }}>
      <NavHeader navigation={navigation} center={G.LANG.trend_detail} titleStyle={{ fontWeight: 'bold' }} />
      <PagedList<Comment>
        ref={list}
        onFetch={(page, ok, fail) => {
          fetchComments(data.id, page).then(
            (rows) => ok(rows, PAGE_SIZE),
            (error: { code?: number }) => fail(error?.code),
          );
        }}
        firstShowSpinner={false}
        header={
          <View style={{ marginBottom: 8 }}>
            {post && <CPost data={post} isDetailPage pageName="Detail" change={change} onPress_BtnComment={answer} />}
          </View>
        }
        emptyView={NoComments}
        renderItem={({ item }) => <CommentItem data={item} onReply={answer} onDelete={remove} />}
      />
      <CommentBar
        ref={bar}
        placeholder={target ? `${G.LANG.reply} @${target.name}` : G.LANG.comment_v2}
        onSend={send}
      />
    </View>
  );
}

const NoComments = () => (
  <View style={{ alignItems: 'center', paddingVertical: du(60), gap: du(20) }}>
    <Image source="list_no_data" resizeMode="contain" style={{ width: du(240), height: du(208) }} />
    <Text style={{ fontSize: du(26), color: '#B4B4C4' }}>{G.LANG.comment_list_empty}</Text>
  </View>
);
