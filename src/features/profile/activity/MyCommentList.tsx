import { type ReactNode, useRef } from 'react';
import { formatSeconds, timeFormat } from '../../../data/locale/times';
import type { OwnComment } from '../../../data/requests/posts';
import { G, ke } from '../../../framework';
import { Image, Text, TouchableOpacity, useData, useHear, View } from '../../../framework/rx';
import { isSame } from '../../../model/ids';
import {
  ActionSheet,
  Avatar,
  ButtonShell,
  copyText,
  du,
  Empty,
  ENUM_IMG_SCENE,
  type FetchPage,
  Icon,
  PagedList,
  type PagedListHandle,
  type ShownUser,
  ThumbnailImage,
} from '../../../ui';
import { GREY_550, GREY_800, LILAC_BACKGROUND, PALE_BLUE, VIOLET, VIOLET_TEXT } from '../../../ui/colours';
import { centred, covering, row } from '../../../ui/layout';
import { showPhotos } from '../../../ui/media/showPhotos';
import { stickerAt } from '../../../ui/media/stickerNames';
import { useReturn } from '../../../ui/pages/useReturn';
import { MentionText } from './MentionText';
import { isDeleted, subjectOf } from './ownComment';

const PAGE_SIZE = 10;

const fetch: FetchPage<OwnComment> = (currentPage, take, fail) => {
  G.APIClient.postOwnComment({ currentPage, pageSize: PAGE_SIZE }).then((rows) => take(rows, PAGE_SIZE), fail);
};

function openSubject(row: OwnComment): void {
  if (isDeleted(row)) ke.MSG.show(G.LANG.moment_has_been_delete);
  else G.moduleMgr.push('PostDetail', { param: { data: row, needReload: true } });
}

const look = (photo: string): void =>
  showPhotos([stickerAt(photo) ?? photo], { scene: ENUM_IMG_SCENE.POST_MESSAGE_COMMENT, isShowBtnSeeBig: true });

const DeletedPost = (): ReactNode => (
  <>
    <Image source="post_link" resizeMode="contain" style={{ width: du(36), height: du(36) }} />
    <Text style={{ flex: 1, fontSize: du(26), color: GREY_550 }}>{G.LANG.post_invisible}</Text>
  </>
);

function SubjectContent({ row }: { row: OwnComment }): ReactNode {
  const { author, nickname, text, mentions, picture, isVideo, seconds } = subjectOf(
    row,
    G.LANG.post_a_news_and_have_a_look,
  );
  const image = <ThumbnailImage source={{ uri: picture }} resizeMode="cover" style={covering} />;
  return (
    <>
      <MentionText
        author={author === undefined ? undefined : { accountId: author, nickname }}
        content={text}
        mentions={mentions}
        numberOfLines={2}
        style={{ flex: 1, fontSize: du(26), lineHeight: du(38), color: GREY_550 }}
      />
      {!!picture && !isVideo && <View style={MEDIA}>{image}</View>}
      {!!picture && isVideo && (
        <ButtonShell
          aria-label={G.LANG.continue_play_video}
          style={MEDIA}
          onPress={() => G.moduleMgr.push('VideoDetail', { param: { data: row } })}
        >
          {image}
          <Icon source="party_focus_broadcast" size={du(44)} color="#FFF" />
        </ButtonShell>
      )}
      {!!seconds && (
        <View style={VOICE}>
          <Icon source="party_wave" size={du(28)} color={VIOLET} />
          <Text style={{ fontSize: du(24), color: VIOLET_TEXT }}>{formatSeconds(seconds)}</Text>
        </View>
      )}
    </>
  );
}

/** The target of the comment; a press opens it. */
const Subject = ({ row }: { row: OwnComment }): ReactNode => (
  <TouchableOpacity accessibilityRole="link" activeOpacity={0.8} style={CARD} onPress={() => openSubject(row)}>
    {isDeleted(row) && !row.replyCommentVo ? <DeletedPost /> : <SubjectContent row={row} />}
  </TouchableOpacity>
);

function Row({ row, onDelete }: { row: OwnComment; onDelete: () => void }): ReactNode {
  const { accountInfoCtrl } = G.accCtrl;
  useData(accountInfoCtrl, ['nickname', 'headImage']);
  const { commentContent = '', commentPhoto, commentInviteAccountInfos, commentCreateTime } = row;
  const openMenu = (): void => {
    const { common_btn_del, copy: copyTitle } = G.LANG;
    const actions = [
      { title: common_btn_del, isDestructive: true, onPress: onDelete },
      ...(commentContent ? [{ title: copyTitle, onPress: () => void copyText(commentContent) }] : []),
    ];
    ActionSheet.show({ actions });
  };
  return (
    <View style={ROW}>
      <View style={HEAD}>
        <Avatar data={accountInfoCtrl as ShownUser} size={76} />
        <View style={{ flex: 1 }}>
          <Text numberOfLines={1} style={{ fontSize: du(30), fontWeight: '600', color: GREY_800 }}>
            {accountInfoCtrl.data.nickname}
          </Text>
          <Text style={{ fontSize: du(24), color: GREY_550 }}>{timeFormat(Number(commentCreateTime))}</Text>
        </View>
        <ButtonShell aria-label={G.LANG.more} hitSlop={du(16)} onPress={openMenu}>
          <Image source="more_operation" resizeMode="contain" style={{ width: du(36), height: du(36) }} />
        </ButtonShell>
      </View>
      <TouchableOpacity
        accessibilityRole="link"
        activeOpacity={0.8}
        onPress={() => openSubject(row)}
        onLongPress={() => void copyText(commentContent)}
      >
        <MentionText
          content={commentContent}
          mentions={commentInviteAccountInfos}
          style={{ fontSize: du(30), lineHeight: du(44), color: GREY_800 }}
        />
      </TouchableOpacity>
      {!!commentPhoto && (
        <ButtonShell style={{ flexDirection: 'row', gap: du(8) }} onPress={() => look(commentPhoto)}>
          <Image source="look_origin_image" resizeMode="contain" style={{ width: du(32), height: du(32) }} />
          <Text style={{ fontSize: du(26), color: VIOLET_TEXT }}>{G.LANG.look_picture}</Text>
        </ButtonShell>
      )}
      <Subject row={row} />
    </View>
  );
}

/** All comments of the user. */
export function MyCommentList(): ReactNode {
  const list = useRef<PagedListHandle<OwnComment>>(null);
  const remove = ({ cid: commentId, id: postId }: OwnComment): void => {
    const { accountType } = G.accCtrl.data;
    G.postListMgr.deletePostComment({ commentId, accountType }, () => {
      ke.MSG.show(G.LANG.delete_success);
      list.current?.change((rows) => rows.filter(({ cid }) => !isSame(cid, commentId)));
      // With the comment its answers have gone, so only the server knows how many the feeds have to show now.
      if (postId && G.postListMgr.getShownPost(postId)) G.postListMgr.postDetail({ postId }, undefined, ke.quietly);
    });
  };
  // Comments may have been deleted on the post's own page.
  useReturn(() => list.current?.renew());
  // One that the user wanted to delete was already gone.
  useHear({ COMMENTS_CHANGED: () => list.current?.renew() });
  return (
    <PagedList<OwnComment>
      ref={list}
      firstShowSpinner={false}
      idOf={({ cid }) => cid}
      onFetch={fetch}
      emptyView={() => <Empty picture="empty_comments" text={G.LANG.no_own_comments} />}
      renderItem={({ item }) => <Row row={item} onDelete={() => remove(item)} />}
    />
  );
}

const ROW = {
  gap: du(20),
  marginTop: du(16),
  marginHorizontal: du(32),
  padding: du(28),
  borderRadius: du(32),
  backgroundColor: '#FFF',
} as const;
const HEAD = { ...row, gap: du(20) } as const;
const CARD = {
  ...row,
  gap: du(20),
  minHeight: du(116),
  padding: du(20),
  borderRadius: du(16),
  backgroundColor: LILAC_BACKGROUND,
} as const;
const MEDIA = {
  width: du(134),
  height: du(100),
  ...centred,
  borderRadius: du(12),
  backgroundColor: PALE_BLUE,
  overflow: 'hidden',
} as const;
const VOICE = {
  ...row,
  gap: du(8),
  paddingHorizontal: du(16),
  paddingVertical: du(8),
  borderRadius: du(24),
  backgroundColor: '#FFF',
} as const;
