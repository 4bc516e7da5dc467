import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Image, type StyleInput, Text, View } from '../../../framework/rx';
import { ButtonShell, du } from '../../../ui';
import { GREY_550, GREY_700, LILAC_BACKGROUND } from '../../../ui/colours';
import { useUser } from '../../../ui/people/user';
import { QUOTE_EDGE } from '../card/layout';
import { Media } from '../card/Media';
import { Tags } from '../card/Tags';
import { authorNameOf, authorOf, isHidden, mentionsOf, openPost, type PostRecord, wordsOf } from '../post';
import { LINK, PostRichText } from '../text/PostRichText';

/** Placeholder for a post that is no longer visible. */
export const GonePost = (): ReactNode => (
  <View style={[BOX, { flexDirection: 'row', alignItems: 'center', gap: du(16) }]}>
    <Image source="post_link" resizeMode="contain" style={{ width: du(34), height: du(34) }} />
    <Text numberOfLines={2} style={{ flex: 1, fontSize: du(26), lineHeight: du(38), color: GREY_550 }}>
      {G.LANG.post_invisible}
    </Text>
  </View>
);

interface OriginProps {
  data: PostRecord;
  /** Whether the forwarding post reaches from edge to edge. */
  isFull?: boolean;
  style?: StyleInput;
}
/** The original post inside a forwarded one. */
export function ForwardOriginPost({ data: post, isFull, style }: OriginProps): ReactNode {
  useUser(authorOf(post), ['nickname', 'remarkName']);
  if (isHidden(post)) return <GonePost />;
  const words = wordsOf(post);
  return (
    <ButtonShell role="link" activeOpacity={0.9} style={[BOX, style]} onPress={() => openPost(post)}>
      <Text numberOfLines={4} style={TEXT}>
        <Text style={LINK}>{`@${authorNameOf(post)}: `}</Text>
        {!!post.title && <Text style={{ fontWeight: 'bold' }}>{`${post.title}\n`}</Text>}
        <PostRichText content={words} inviteAccountInfos={mentionsOf(post)} style={TEXT} />
      </Text>
      <Media column={isFull ? 'quotedFull' : 'quoted'} data={post} />
      <Tags isQuoted data={post} />
    </ButtonShell>
  );
}
const BOX = { gap: du(18), padding: du(QUOTE_EDGE), borderRadius: du(32), backgroundColor: LILAC_BACKGROUND } as const;
const TEXT = { fontSize: du(28), lineHeight: du(42), color: GREY_700 };
