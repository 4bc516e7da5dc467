import { type ReactNode, useState } from 'react';
import type { SignedPost } from '../../../data/requests/posts';
import { G } from '../../../framework';
import { Text, useHear, View } from '../../../framework/rx';
import { type Id, isSame } from '../../../model/ids';
import { isEnd } from '../../../model/posts/deletedPosts';
import { ButtonShell, du, Icon, LABELS, useAnswer } from '../../../ui';
import { GREY_550, GREY_850, VIOLET, VIOLET_TEXT } from '../../../ui/colours';
import { row } from '../../../ui/layout';
import { useReturn } from '../../../ui/pages/useReturn';
import { mediaWord } from '../../../ui/texts/mediaWord';

const FOLDED = 2;

interface TopPostsProps {
  circleId: Id;
  /** Shows only two until the user expands the list. */
  isFolding?: boolean;
  most?: number;
}
/** The pinned posts of a circle. */
export function TopPosts({ circleId, isFolding, most }: TopPostsProps): ReactNode {
  const { data, reload } = useAnswer(() => G.APIClient.topList({ circleId }));
  const [isOpen, setOpen] = useState(false);
  useHear({
    UPDATE_CIRCLE_Top: () => {
      setOpen(false);
      reload();
    },
    UPDATE_POST_LIST_ITEM: ({ operation, item }) => {
      if (isEnd(operation) && data?.some(({ id }) => isSame(id, item.id))) reload();
    },
    POST_GONE: () => void reload(),
  });
  // Posts may have been pinned or unpinned meanwhile.
  useReturn(() => void reload());
  const posts = data?.slice(0, most) ?? [];
  if (!posts.length) return null;
  const open = (post: SignedPost): void => {
    G.biCommunity.event('click_top_post', { circle_id: circleId });
    G.moduleMgr.push('PostDetail', { param: { data: post, needReload: true } });
  };
  const shown = isFolding && !isOpen ? posts.slice(0, FOLDED) : posts;
  return (
    <View style={{ gap: du(18), paddingHorizontal: du(32), paddingVertical: du(20), backgroundColor: '#FFF' }}>
      {shown.map((post) => (
        <ButtonShell key={post.id} style={{ ...row, gap: du(12) }} onPress={() => open(post)}>
          <Text style={TOP}>{G.LANG.top}</Text>
          <View style={{ flex: 1 }}>
            <G.PostRichText
              content={post.title || post.content || mediaWord(post.type)}
              numberOfLines={1}
              style={{ fontSize: du(26), color: GREY_850 }}
            />
          </View>
        </ButtonShell>
      ))}
      {isFolding && posts.length > FOLDED && (
        <ButtonShell
          aria-label={isOpen ? LABELS.hide : LABELS.show}
          hitSlop={du(16)}
          style={{ alignSelf: 'center', transform: [{ rotate: isOpen ? '-90deg' : '90deg' }] }}
          onPress={() => setOpen(!isOpen)}
        >
          <Icon source="common_next" size={du(28)} color={GREY_550} />
        </ButtonShell>
      )}
    </View>
  );
}
const TOP = {
  fontSize: du(20),
  lineHeight: du(32),
  color: VIOLET_TEXT,
  paddingHorizontal: du(10),
  borderWidth: 0.5,
  borderColor: VIOLET,
  borderRadius: du(6),
} as const;
