import { memo, type ReactNode } from 'react';
import { ScrollView } from 'react-native';
import { G } from '../../../framework';
import { Image, Text, TouchableOpacity, useData, View } from '../../../framework/rx';
import { CAccountHead_005, CBtnShell, transformSize as du, type ShownUser } from '../../../ui';
import { isOwn, openPost, type Post, topicsOf } from '../post';
import { PostMenu } from './Menu';
import { CPostImage } from './Pictures';

export interface PostCardProps {
  data: Post;
  isDetailPage?: boolean;
  pageName?: string;
  subName?: string;
  /** How analytics call the feed; nothing is told of clicks without it. */
  channelType?: string;
  change?: (operation: string, value?: unknown) => void;
  onPress_BtnComment?: () => void;
}

const WATCHED = ['isLike', 'postLikeCount', 'commentCount', 'forwardCount', 'isTop', 'isEssence', 'status'] as const;
const LINES = { 1: 5, 5: 5 } as Readonly<Record<number, number>>;
const LINES_OF_LONG_POSTS = 3;

/** A post: who, what, where, and what one can do with it. */
export const CPost = memo(function CPost(props: PostCardProps): ReactNode {
  const { data: post, isDetailPage, pageName, subName, channelType, onPress_BtnComment } = props;
  useData(post, WATCHED);
  const author = (isOwn(post) ? G.accCtrl.accountInfoCtrl : post.accountInfoCtrl) as ShownUser | undefined;
  const lines = isDetailPage ? undefined : (LINES[post.type ?? 1] ?? LINES_OF_LONG_POSTS);
  const body = (
    <>
      {!!post.title && <Text style={TITLE}>{post.title}</Text>}
      {!!post.content && (
        <G.CommentRichText numberOfLines={lines} selectable={isDetailPage} style={TEXT} content={post.content} />
      )}
    </>
  );
  return (
    <View style={CARD}>
      <View style={{ flexDirection: 'row', alignItems: 'center', marginBottom: du(20) }}>
        <View style={{ flex: 1 }}>
          {author && (
            <CAccountHead_005
              data={author}
              size={80}
              ms={Number(post.createTime)}
              createTime={post.createTime}
              pageName={pageName}
              subName={subName}
              postId={post.id}
            />
          )}
        </View>
        <MoreButton {...props} />
      </View>
      {isDetailPage ? (
        body
      ) : (
        <TouchableOpacity accessibilityRole="link" activeOpacity={0.9} onPress={() => openPost(post)}>
          {body}
        </TouchableOpacity>
      )}
      <CPostImage post={post} channelType={channelType} />
      <Tags post={post} />
      <PostMenu post={post} onComment={onPress_BtnComment} />
    </View>
  );
});

/** Everything else that one can do with a post. */
function MoreButton({ data: post, pageName, change }: PostCardProps): ReactNode {
  const open = (): void => {
    const { accountId, accountType, days } = G.accCtrl.data;
    const userInfo = { accountId, accountType, days };
    G.modal.show('postOperation', {
      postInfo: post,
      userInfo,
      from: pageName,
      navigation: G.moduleMgr,
      isNav: true,
      change,
    });
  };
  return (
    <CBtnShell aria-label={G.LANG.more} style={{ padding: du(16) }} onPress={open}>
      <Image source="more_operation" resizeMode="contain" style={{ width: du(36), height: du(36) }} />
    </CBtnShell>
  );
}

/** The circle and the topics that a post belongs to. */
function Tags({ post }: { post: Post }): ReactNode {
  const { circleId, circleName } = post;
  const chips = [
    ...(circleId && circleName ? [{ text: circleName, open: ['CircleDetail', { circleId }] as const }] : []),
    ...topicsOf(post).map(({ gambitId, gambitName }) => ({
      text: `# ${gambitName}`,
      open: ['TopicDetail', { gambitId }] as const,
    })),
  ];
  if (!chips.length) return null;
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} style={{ marginTop: du(24), flexGrow: 0 }}>
      {chips.map(({ text, open: [name, param] }) => (
        <TouchableOpacity
          key={text}
          accessibilityRole="link"
          style={CHIP}
          onPress={() => G.moduleMgr.push(name, { param })}
        >
          <Text style={{ fontSize: du(24), color: '#7F76E2' }}>{text}</Text>
        </TouchableOpacity>
      ))}
    </ScrollView>
  );
}

const CARD = { backgroundColor: '#fff', padding: du(32), paddingBottom: du(16), borderRadius: du(24) };
const TITLE = { fontSize: du(32), fontWeight: 'bold', color: '#222', marginBottom: du(12) } as const;
const TEXT = { fontSize: du(30), lineHeight: du(46), color: '#333' };
const CHIP = {
  height: du(48),
  paddingHorizontal: du(20),
  marginRight: du(16),
  borderRadius: du(24),
  justifyContent: 'center',
  backgroundColor: '#F2F0FF',
} as const;
