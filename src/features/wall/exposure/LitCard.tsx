/*
 * Draws highlighted cards as wide as the page and collapses them while the page scrolls. One
 * scroll offset drives everything: `shrinkingWith` turns it into animated heights, paddings and
 * opacities, and `useLines` into a whole number of text lines, which needs a render. The parent
 * passes both results to each card, so cards sharing them collapse in step. When the fewest lines
 * are reached, the photo and the bottom row also stop taking presses.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { SECOND_MS } from '../../../data/durations';
import { G, ke } from '../../../framework';
import { Image, screen, Text, View } from '../../../framework/rx';
import { isOwnId } from '../../../model/account/own';
import { Avatar, ButtonShell, du, Icon, openUser, Translated } from '../../../ui';
import { EVENING } from '../../../ui/colours';
import { centred, covering, disc, row } from '../../../ui/layout';
import type { LitEntry } from '../CardWall';
import { cardMenu, useNameOf } from '../people';
import { CardPhoto } from '../photos';
import { countPress, SayHi } from '../SayHi';
import { isForeign, TRANSLATED } from '../WallCard';
import { levelOf, USUAL } from './levels';
import { CountDown } from './time';

/**
 * Both heights are rounded, so their difference WAY is a whole number too.
 */
const WHOLE = Math.round(du(650));
const SMALL = Math.round(du(435));
/** How far the chips below hang over the lower edge. */
export const HANGING = du(85);
const LINES = 4;
/** With a single line, most texts would be cut off. */
const LEAST_LINES = 2;
/** The scroll distance after which the highlighted cards are fully collapsed. */
const WAY = WHOLE - SMALL;

/**
 * Clamping holds `from` when the page is pulled below its top and `to` once `way` is passed. With
 * the default way, the height falls by exactly the distance scrolled, as WAY is WHOLE - SMALL. A
 * shorter way finishes earlier: `soft` is at 0.5 after du(20) and at 1 from du(40) on.
 */
const shrinking = (from: number, to: number, way = WAY) => ({
  inputRange: [0, way],
  outputRange: [from, to],
  extrapolate: 'clamp' as const,
});
/** Styles that shrink the highlighted cards depending on the scroll position. */
export const shrinkingWith = (offset: Animated.Value) => ({
  offset,
  height: offset.interpolate(shrinking(WHOLE, SMALL)),
  gone: offset.interpolate(shrinking(0, WAY)),
  seen: offset.interpolate(shrinking(1, 0, WAY - du(60))),
  top: offset.interpolate(shrinking(du(170), du(136), WAY - du(20))),
  /** Fades out the cards that scroll away below. */
  soft: offset.interpolate(shrinking(0, 1, du(40))),
});
type Shrinking = ReturnType<typeof shrinkingWith>;

/** How many lines of text fit, depending on the scroll position. It must watch the scrolling from the start. */
export function useLines({ offset }: Shrinking): number {
  // The listener hears later changes but not the present offset, so this starting value fits an
  // offset of 0.
  const [lines, setLines] = useState(LINES);
  useEffect(() => {
    const listener = offset.addListener(({ value }) => {
      // The listener gets the raw offset, without the clamping of the animated styles. Pulling the
      // page below its top gives a negative value, which would otherwise add lines.
      const part = Math.min(1, Math.max(0, value / WAY));
      // Runs on each scroll step, but an unchanged number causes no new render of the text. The
      // count goes from 4 to 3 just past a quarter of the way and to 2 just past three quarters:
      // at half, 4 - 0.5 * 2 = 3.
      setLines(Math.round(LINES - part * (LINES - LEAST_LINES)));
    });
    return () => offset.removeListener(listener);
  }, [offset]);
  return lines;
}

/** Longer texts are written smaller. */
const LONGEST_IN_LARGE = 60;
interface WordsProps {
  card: LitEntry['card'];
  /** The space, in lines of large text. */
  lines: number;
}
/**
 * Fits the text into the space of `lines` large lines, whichever of the two sizes it is written
 * in.
 */
function Words({ card, lines }: WordsProps): ReactNode {
  const { content = '' } = card;
  // Exactly 60 characters are still written large, 61 small.
  const style = content.length > LONGEST_IN_LARGE ? SMALL_WORDS : WORDS;
  // Rounded down so that no line is cut through its middle. Four large lines of 52 hold 208 / 41,
  // so 5 small ones; two hold 104 / 41, so 2. For large text the number stays as it is.
  const room = Math.floor((lines * WORDS.lineHeight) / style.lineHeight);
  // A foreign text gives up one line for the link. LEAST_LINES being 2 leaves it at least one, so
  // lowering that constant would leave it none.
  const canTranslate = isForeign(card);
  return (
    <Translated
      place={TRANSLATED}
      text={content}
      isOff={!canTranslate}
      // The link below takes one of them.
      numberOfLines={canTranslate ? room - 1 : room}
      style={style}
      linkStyle={{ color: '#FFF' }}
    />
  );
}

function Author({ entry }: { entry: LitEntry }): ReactNode {
  const name = useNameOf(entry.owner);
  const visit = (): void => {
    countPress(entry, true, '用户信息');
    openUser({ accountId: entry.owner.data.accountId });
  };
  // The avatar's own press is switched off, so picture and name act as one button and a press on
  // either is counted before the user's page opens.
  return (
    <ButtonShell aria-label={name} hitSlop={du(16)} style={AUTHOR} onPress={visit}>
      <Avatar data={entry.owner} size={44} isBare disableOnPress disShowVoiceRoomState />
      <Text numberOfLines={1} style={NAME}>
        {name}
      </Text>
    </ButtonShell>
  );
}

/** As high as a highlighted card, until the first arrives. */
export const LitGround = (): ReactNode => <Image source={USUAL.picture} resizeMode="cover" style={EMPTY} />;

/**
 * `shrink` and `lines` must come from the same offset, or text and card would collapse at
 * different times.
 */
interface Props {
  entry: LitEntry;
  shrink: Shrinking;
  lines: number;
}
/** A highlighted card, as wide as the page. */
export function LitCard({ entry, shrink, lines }: Props): ReactNode {
  const { owner, card } = entry;
  const { accountId, cardType } = owner.data;
  // Invisible parts must not be pressable.
  const pointerEvents = lines === LEAST_LINES ? 'none' : 'auto';
  // The picture lies behind, the author, text and photo above it, and the bottom row is fixed to
  // the lower edge. The shrinking height cuts off whatever no longer fits. Owners see the time
  // left on their own card, turned from milliseconds into seconds; other users get the greeting
  // and the menu in its place.
  return (
    <Animated.View style={{ width: screen.width, height: shrink.height, overflow: 'hidden' }}>
      <Image source={levelOf(card.totalPrice).picture} resizeMode="cover" style={GROUND} />
      <Animated.View style={[CONTENT, { paddingTop: shrink.top }]}>
        <View style={{ flex: 1, gap: du(12) }}>
          <Author entry={entry} />
          <Words card={card} lines={lines} />
        </View>
        {!!card.imageUrl && (
          <Animated.View style={{ opacity: shrink.seen, pointerEvents }}>
            <CardPhoto source={card.imageUrl} isSuper accountId={accountId} cardType={cardType} style={PHOTO} />
          </Animated.View>
        )}
      </Animated.View>
      <Animated.View style={[BOTTOM, { opacity: shrink.seen, pointerEvents }]}>
        {isOwnId(accountId) ? (
          <View style={LEFT}>
            <CountDown
              // An extended highlight starts another countdown.
              key={card.endTime}
              countdownSec={(Number(card.endTime) - ke.DATE.now()) / SECOND_MS}
              fontStyle={{ fontSize: du(24), color: '#6D61FF' }}
            />
          </View>
        ) : (
          <>
            <SayHi entry={entry} isLit />
            <ButtonShell
              aria-label={G.LANG.more}
              hitSlop={du(20)}
              style={MORE}
              onPress={() => cardMenu.show({ userInfo: owner.data })}
            >
              <Icon source="common_more" size={du(36)} color="#FFF" />
            </ButtonShell>
          </>
        )}
      </Animated.View>
    </Animated.View>
  );
}

/**
 * The line heights of WORDS and SMALL_WORDS are also used in the calculation of the room for text,
 * so they must match what is really drawn.
 */
const WORDS = { fontSize: du(40), lineHeight: du(52), fontWeight: '700', color: '#FFF' } as const;
const SMALL_WORDS = { ...WORDS, fontSize: du(30), lineHeight: du(41) } as const;
/**
 * The full width is the limit, and NAME may shrink within it, so a long name is cut off beside the
 * avatar and doesn't run out of the card.
 */
const AUTHOR = { ...row, alignSelf: 'flex-start', maxWidth: '100%', gap: du(12) } as const;
const NAME = { flexShrink: 1, fontSize: du(28), lineHeight: du(44), fontWeight: '600', color: '#FFF' } as const;
/** Looks like a printed photo. */
const PHOTO = {
  width: du(230),
  height: du(230),
  borderRadius: du(20),
  borderWidth: 3,
  borderColor: '#FFF',
  transform: [{ rotate: '4deg' }],
} as const;
/**
 * The colour shows until the picture has loaded, so the white text is readable from the start.
 */
const GROUND = { ...covering, backgroundColor: EVENING } as const;
const EMPTY = { width: '100%', height: WHOLE, backgroundColor: EVENING } as const;

/**
 * Has no top padding of its own, as `shrink.top` supplies it and moves it from du(170) to du(136).
 */
const CONTENT = { ...row, gap: du(28), paddingHorizontal: du(40) } as const;
/**
 * The chips cover the lowest du(85) of the card, so the row stands du(121) above the edge. Being
 * fixed to the bottom, it moves up as the card shrinks.
 */
const BOTTOM = {
  ...row,
  position: 'absolute',
  left: du(40),
  right: du(40),
  bottom: HANGING + du(36),
  justifyContent: 'space-between',
} as const;
const MORE = { ...disc(64), ...centred, backgroundColor: 'rgba(255,255,255,0.2)' } as const;
/**
 * The negative margin cancels the `left` of BOTTOM, so this label begins at the edge of the card
 * and needs round corners just on its right. Both values must change together.
 */
const LEFT = {
  height: du(52),
  paddingHorizontal: du(24),
  borderTopRightRadius: du(26),
  borderBottomRightRadius: du(26),
  marginLeft: -du(40),
  ...centred,
  backgroundColor: 'rgba(255,255,255,0.9)',
} as const;
