import { type ReactNode, useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { Match } from '../../data/config/match';
import { G, ke } from '../../framework';
import { ImageBackground, Text, useBackPress, useData, useNativeDriver, View } from '../../framework/rx';
import { Avatar, ButtonShell, du, getStatusBarHeight, Icon, LABELS, Loop, type ShownUser, sexIcon } from '../../ui';
import { row } from '../../ui/layout';
import { REFUSED } from '../../ui/lists/leaveToPage';
import { whyFailed } from '../../ui/lists/placeholders';
import { FlyingStar } from './FlyingStar';
import { MeetCard } from './MeetCard';

const TIP_MS = 2800;
const FADE_MS = 500;
const RING_MS = 2400;
const BEFORE_MEETING_MS = 600;
const TOUCH_MS = 200;
/** Leaves enough time to see the match. */
const TOGETHER_MS = 2000;
const HEAD = 118;
const GROUNDS: Readonly<Record<Match, string>> = {
  [Match.looking]: 'home_matchingstatic',
  [Match.found]: 'home_successstatic',
  [Match.nobody]: 'home_failstatic',
};

/** Changing hints during the search. */
function Tips(): ReactNode {
  const { matching_hints_1, matching_hints_2, matching_hints_3 } = G.LANG;
  const tips = [matching_hints_1, matching_hints_2, matching_hints_3];
  const [at, setAt] = useState(0);
  const [shown] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const fade = (toValue: number) => Animated.timing(shown, { toValue, duration: FADE_MS, useNativeDriver });
    const turn = Animated.sequence([fade(1), Animated.delay(TIP_MS - 2 * FADE_MS), fade(0)]);
    turn.start(({ finished }) => finished && setAt((at + 1) % tips.length));
    return () => turn.stop();
  }, [at, shown, tips.length]);
  const translateY = shown.interpolate({ inputRange: [0, 1], outputRange: [4, 0] });
  return (
    <Animated.View style={{ opacity: shown, transform: [{ translateY }] }}>
      <Text style={TEXT}>{tips[at]}</Text>
    </Animated.View>
  );
}

const Head = ({ user }: { user: ShownUser }): ReactNode => (
  <View style={HEAD_FRAME}>
    <Avatar data={user} size={HEAD} disableOnPress disShowVoiceRoomState isBare />
    {!!user.sex && (
      <View style={SEX}>
        <Icon source={sexIcon(user.sex)} size={du(28)} />
      </View>
    )}
  </View>
);

const SPREADING = [
  { scale: 1, opacity: 0.5 },
  { scale: 2.4, opacity: 0 },
];
/** A wave around the avatar, repeated or single. */
const Ring = ({ delay, isSingle }: { delay?: number; isSingle?: boolean }): ReactNode => (
  <Loop poses={SPREADING} ms={RING_MS} isEased delayMs={delay} rounds={isSingle ? 1 : undefined} style={RING} />
);

function Searching({ isOver }: { isOver: boolean }): ReactNode {
  return (
    <View style={HEADS}>
      {!isOver && [0, RING_MS / 3, (2 * RING_MS) / 3].map((delay) => <Ring key={delay} delay={delay} />)}
      <Head user={G.accCtrl.accountInfoCtrl} />
    </View>
  );
}

/** The two avatars move together, then the conversation opens. */
function Meeting({ card }: { card: MeetCard }): ReactNode {
  const [progress] = useState(() => new Animated.Value(0));
  const [hasMet, setMet] = useState(false);
  useEffect(() => {
    const approach = Animated.spring(progress, { toValue: 1, speed: 10, bounciness: 12, useNativeDriver });
    const start = ke.setTimeout(() => approach.start(), BEFORE_MEETING_MS);
    const touch = ke.setTimeout(() => setMet(true), BEFORE_MEETING_MS + TOUCH_MS);
    const end = ke.setTimeout(() => card.meet(), BEFORE_MEETING_MS + TOGETHER_MS);
    return () => {
      approach.stop();
      for (const timer of [start, touch, end]) ke.clearTimeout(timer);
    };
  }, [progress, card]);
  const from = (start: number) => ({
    transform: [{ translateX: progress.interpolate({ inputRange: [0, 1], outputRange: [start, 0] }) }],
  });
  return (
    <View style={[HEADS, { gap: du(48) }]}>
      <Animated.View style={from(-45)}>
        {hasMet && <Ring isSingle />}
        <Head user={G.accCtrl.accountInfoCtrl} />
      </Animated.View>
      <Animated.View style={from(45)}>
        {hasMet && <Ring isSingle />}
        <Head user={card.data.matchPeopleInfo ?? {}} />
      </Animated.View>
      <View style={HEART}>
        <G.AnimationAdapter
          key={String(hasMet)}
          source={`dy/animation/home/home_${hasMet ? 'heartbeat' : 'xindian'}.pag`}
          repeatCount={1}
          style={{ width: du(84), height: du(84) }}
        />
      </View>
    </View>
  );
}

/** The reason of a refusal stands in a message. */
function whyNobody(failure?: number | string): string {
  if (failure === undefined)
    return G.accCtrl.data.matchCount === 0 ? G.LANG.match_toast_frequency : G.LANG.match_failure_message;
  return failure === REFUSED ? '' : whyFailed(failure);
}

function SoulCard({ card }: { card: MeetCard }): ReactNode {
  useData(card, ['matchStatus', 'matchPeopleInfo', 'failure']);
  const { matchStatus = Match.looking, matchPeopleInfo, failure } = card.data;
  const { LANG } = G;
  const isFound = matchStatus === Match.found;
  const title = [LANG.soul_collision, LANG.match_successfully, LANG.match_failed][matchStatus];
  useBackPress(() => card.close(), !isFound);
  useEffect(() => G.biCommunity.event('chat_match_click', {}), []);
  return (
    <ImageBackground source={GROUNDS[matchStatus]} resizeMode="cover" imageStyle={GROUND} style={CARD}>
      {isFound ? <Meeting card={card} /> : <Searching isOver={matchStatus === Match.nobody} />}
      <View role="status" style={WORDS}>
        <Text style={TITLE}>{title}</Text>
        {matchStatus === Match.looking && <Tips />}
        {isFound && <Text style={TEXT}>{matchPeopleInfo?.nickname}</Text>}
        {matchStatus === Match.nobody && <Text style={TEXT}>{whyNobody(failure)}</Text>}
      </View>
      {!isFound && (
        <ButtonShell aria-label={LABELS.close} hitSlop={du(20)} onPress={() => card.close()} style={CLOSE}>
          <Icon source="common_close" size={du(32)} color="#FFF" />
        </ButtonShell>
      )}
    </ImageBackground>
  );
}

/** Slides in from the top. */
function Entrance({ children }: { children: ReactNode }): ReactNode {
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const enter = Animated.spring(progress, { toValue: 1, speed: 8, bounciness: 8, useNativeDriver });
    enter.start();
    return () => enter.stop();
  }, [progress]);
  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [-du(500), 0] });
  return <Animated.View style={[PLACE, { transform: [{ translateY }] }]}>{children}</Animated.View>;
}

/** The card over all screens: a search for a chat partner, or a star. */
export function SoulMeetCard(): ReactNode {
  const [card] = useState(() => new MeetCard());
  useEffect(() => card.attend(), [card]);
  useData(card, ['showSoulCard', 'showStarCard']);
  const { showSoulCard, showStarCard } = card.data;
  if (!showSoulCard && !showStarCard) return null;
  return <Entrance>{showSoulCard ? <SoulCard card={card} /> : <FlyingStar card={card} />}</Entrance>;
}

const PLACE = {
  position: 'absolute',
  top: getStatusBarHeight() + du(16),
  left: du(12),
  right: du(12),
  zIndex: 999999999,
} as const;
const CARD = {
  // Without a width it would be as high as its picture, too low for two lines of text.
  width: '100%',
  minHeight: du(316),
  borderRadius: du(32),
  overflow: 'hidden',
  alignItems: 'center',
  // None at the sides: on phones the picture would be narrower by that.
  paddingVertical: du(32),
} as const;
/** Enlarged, so that the shapes in the picture are beside the texts, not behind them. */
const GROUND = { height: du(430) };
const HEADS = { ...row, justifyContent: 'center', height: du(150) } as const;
const HEAD_FRAME = { borderWidth: 2, borderColor: '#FFF', borderRadius: du(80) } as const;
const SEX = {
  position: 'absolute',
  right: 0,
  bottom: 0,
  padding: du(4),
  borderRadius: du(18),
  backgroundColor: '#FFF',
} as const;
const RING = {
  position: 'absolute',
  width: du(HEAD),
  height: du(HEAD),
  borderRadius: du(HEAD / 2),
  backgroundColor: '#FFF',
} as const;
const HEART = { position: 'absolute', pointerEvents: 'none' } as const;
const WORDS = { alignItems: 'center', marginTop: du(12), marginHorizontal: du(48), minHeight: du(88) } as const;
const TITLE = { color: '#FFF', fontSize: du(34), lineHeight: du(46), fontWeight: '700' } as const;
const TEXT = { color: 'rgba(255,255,255,0.92)', fontSize: du(24), lineHeight: du(34), textAlign: 'center' } as const;
const CLOSE = { position: 'absolute', top: du(24), right: du(24) } as const;
