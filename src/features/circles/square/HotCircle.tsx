/*
 * Draws one popular circle as a card: a heading with the circle's name and heat, a button to join
 * or look, and a sideways row of its posts. Posts with a picture show it above their words, and
 * the others become a coloured Quote of the same width. The card opens circles and posts itself
 * through open, but hands presses on the button to its owner. Those presses and the ones on posts
 * are reported with the circle and the card's position.
 */
import type { ReactNode } from 'react';
import type { CircleInfo } from '../../../data/requests/circles';
import type { SignedPost } from '../../../data/requests/posts';
import { G } from '../../../framework';
import { Image, ScrollView, Text, View } from '../../../framework/rx';
import type { Id } from '../../../model/ids';
import { Button, ButtonShell, CacheImage, du } from '../../../ui';
import { BACKGROUND, GREY_550, GREY_700, GREY_900 } from '../../../ui/colours';
import { centred, fill, row } from '../../../ui/layout';
import { PlaySign } from '../../../ui/media/PlaySign';
import { getThumbnailPhoto } from '../../../ui/media/thumbnails';

interface HotCircleProps {
  circleInfo: CircleInfo;
  /**
   * A missing list is treated like an empty one: the card is not drawn.
   */
  postList?: readonly SignedPost[];
  /** The card's place, by its name in the statistics. */
  position: string;
  /**
   * Called for members too, so the owner must look at isLogin to choose between opening and
   * joining.
   */
  onJoinPress: (circle: CircleInfo) => void;
}
/**
 * Without a postId the page is opened for the circle alone; with one, the post is passed along.
 */
const open = (param: { circleId: Id; postId?: Id }): void => G.moduleMgr.push('CircleDetail', { param });

/** A popular circle with some of its posts. */
export function HotCircleItem({ circleInfo, postList = [], position, onJoinPress }: HotCircleProps): ReactNode {
  const { circleId, name, icon, hot = 0, title, isLogin } = circleInfo;
  // Nothing is drawn for a circle without posts, whatever else is known about it.
  if (!postList.length) return null;
  // Fixes the circle and the position, so that callers give only the kind of press.
  const report = (click_circle_type: string) =>
    G.biCommunity.event('click_square_circle', { circle_id: circleId, circle_position: position, click_circle_type });
  return (
    <View style={CARD}>
      <View style={[HEAD, SIDES]}>
        <View style={{ flex: 1 }}>
          <ButtonShell aria-label={name} style={HEAD} onPress={() => open({ circleId })}>
            <CacheImage source={{ uri: icon }} resizeMode="cover" style={LOGO} />
            <View style={{ flex: 1, gap: du(4) }}>
              <View style={{ ...row, gap: du(8) }}>
                <Text numberOfLines={1} style={{ flexShrink: 1, fontSize: du(30), fontWeight: '600', color: GREY_900 }}>
                  {name}
                </Text>
                <Image source="icon_hot_fire" style={{ width: du(24), height: du(24) }} />
                <Text style={{ fontSize: du(22), fontWeight: '600', color: '#F95F80' }}>{G.convertNum(hot)}</Text>
              </View>
              <Text numberOfLines={1} style={{ fontSize: du(24), color: GREY_550 }}>
                {title}
              </Text>
            </View>
          </ButtonShell>
        </View>
        <Button
          title={isLogin ? G.LANG.look_circle : G.LANG.join}
          look={isLogin ? 'done' : 'quiet'}
          style={{ height: du(56), width: du(130) }}
          onPress={() => {
            // The owner is told first, without waiting for it. The report still uses isLogin as it
            // was when the card was drawn, so a first press counts as joining.
            onJoinPress(circleInfo);
            report(isLogin ? '进圈' : '关注');
          }}
        />
      </View>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={{ ...SIDES, gap: du(18) }}>
        {postList.map((post) => {
          // A video's cover goes before the post's own pictures. The || also passes over an empty
          // address, and if there is no picture either, the post becomes a Quote.
          const picture = post.video?.coverPhotoUrl || G.picturesOf(post)[0];
          // The first text that is not empty wins: with title '' and subTitle 'Hello' the words
          // are 'Hello'. The nickname is the last resort before an empty string.
          const words = post.title || post.subTitle || post.content || post.nickname || '';
          return (
            <ButtonShell
              key={post.id}
              aria-label={words}
              style={{ width: du(290), gap: du(12) }}
              onPress={() => {
                report('其他跳转区域');
                open({ circleId, postId: post.id });
              }}
            >
              {picture ? (
                <>
                  <View>
                    <CacheImage source={{ uri: getThumbnailPhoto(picture) }} resizeMode="cover" style={PICTURE} />
                    {!!post.video && (
                      <View style={PLAY}>
                        <PlaySign size={du(70)} />
                      </View>
                    )}
                  </View>
                  <G.PostRichText
                    content={words}
                    inviteAccountInfos={post.inviteAccountInfos ?? []}
                    numberOfLines={2}
                  />
                </>
              ) : (
                <Quote words={words} post={post} />
              )}
            </ButtonShell>
          );
        })}
      </ScrollView>
    </View>
  );
}
/** A post without a picture is shown as text. */
const Quote = ({ words, post }: { words: string; post: SignedPost }): ReactNode => (
  <View style={[QUOTE, { backgroundColor: PASTELS[Number(post.id) % PASTELS.length] }]}>
    <View style={{ flex: 1 }}>
      <G.PostRichText
        content={words}
        inviteAccountInfos={post.inviteAccountInfos ?? []}
        numberOfLines={4}
        style={QUOTED}
      />
    </View>
    <View style={{ ...row, gap: du(10) }}>
      <CacheImage source={{ uri: post.headImage }} resizeMode="cover" style={FACE} />
      <Text numberOfLines={1} style={{ flex: 1, fontSize: du(22), color: GREY_700 }}>
        {post.nickname}
      </Text>
    </View>
  </View>
);

const CARD = {
  gap: du(20),
  paddingVertical: du(24),
  marginBottom: du(16),
  borderRadius: du(32),
  backgroundColor: '#FFF',
} as const;
const HEAD = { ...row, gap: du(18) } as const;
/**
 * The row of posts has this on its content, not on its frame: the first post lines up with the
 * heading, yet posts can scroll to the card's edge.
 */
const SIDES = { paddingHorizontal: du(32) } as const;
const LOGO = { width: du(80), height: du(80), borderRadius: du(18), overflow: 'hidden' } as const;
const PICTURE = { height: du(194), borderRadius: du(16), overflow: 'hidden', backgroundColor: BACKGROUND } as const;
/**
 * Picked by the remainder of the post's id, so a post keeps its colour between renders: id 12
 * gives 12 % 5 = 2, the third colour.
 */
const PASTELS = ['#FFE9E2', '#E6EEFF', '#E9F7EE', '#FFF3D6', '#F2E8FF'];
/**
 * The padding leaves 284 - 2 * 24 = 236. Four lines of 42 take 168 and the author's face 40, so 28
 * remain between them.
 */
const QUOTE = { height: du(284), padding: du(24), borderRadius: du(16) } as const;
const QUOTED = { fontSize: du(30), lineHeight: du(42), fontWeight: '700', color: GREY_900 } as const;
const FACE = { width: du(40), height: du(40), borderRadius: du(20), overflow: 'hidden' } as const;
/**
 * Laid over the picture, with the sign in its middle.
 */
const PLAY = {
  ...fill,
  ...centred,
} as const;
