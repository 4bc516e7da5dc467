import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Pressable } from 'react-native';
import { G } from '../../framework';
import { LinearGradient, useNativeDriver, View } from '../../framework/rx';
import type { AccountInfoCtrl } from '../../model';
import { Avatar, du, getStatusBarHeight, Loop } from '../../ui';
import { fill } from '../../ui/layout';

/** The places around the user, whose picture is in the card at the top: from its centre, with a size. */
const PLACES = [
  [-236, 420, 104],
  [208, 380, 132],
  [-26, 560, 156],
  [262, 640, 108],
  [-252, 720, 136],
  [84, 830, 112],
  [-118, 960, 124],
  [240, 950, 140],
  [-232, 1140, 108],
  [96, 1180, 132],
] as const;
const RINGS = [330, 520, 730, 960, 1210];
const WAVE_MS = 4200;
const FADE_MS = 260;
/** The middle of the user's picture, below the status bar. */
const CENTRE = 124;

const drift = (by: number) => [{ translateY: 0 }, { translateY: by }, { translateY: 0 }];
const SPREADING = [
  { scale: 0.16, opacity: 0.5 },
  { scale: 1, opacity: 0 },
];

const circle = (radius: number) => ({
  position: 'absolute' as const,
  left: du(375 - radius),
  top: getStatusBarHeight() + du(CENTRE - radius),
  width: du(2 * radius),
  height: du(2 * radius),
  borderRadius: du(radius),
});

/** Who is around: the users of the home page, or those playing, as loading the second list empties the first. */
function peopleAround(): AccountInfoCtrl[] {
  const lists = [G.userListPlayCtrl, G.userListPartyPlayCtrl].map((list) => list.getAccountInfoList());
  return lists.find(({ length }) => length) ?? [];
}

/** Behind the card of a search: people who are around, over the whole screen. A touch shows the page again. */
export function Crowd({ onPress }: { onPress: () => void }): ReactNode {
  const [opacity] = useState(() => new Animated.Value(0));
  const [people] = useState(() => peopleAround().slice(0, PLACES.length));
  useEffect(() => {
    const enter = Animated.timing(opacity, { toValue: 1, duration: FADE_MS, useNativeDriver });
    enter.start();
    return () => enter.stop();
  }, [opacity]);
  return (
    <Animated.View aria-hidden style={[fill, { opacity, overflow: 'hidden' }]}>
      <LinearGradient colors={['#2A1E63', '#5B43B0', '#B57BDD']} angle={180} style={fill} />
      {RINGS.map((radius) => (
        <View key={radius} style={[circle(radius), RING]} />
      ))}
      <Loop poses={SPREADING} ms={WAVE_MS} style={[circle(730), WAVE]} />
      {people.map((person, at) => {
        const [x, y, size] = PLACES[at] ?? PLACES[0];
        const place = { left: du(375 + x - size / 2), top: getStatusBarHeight() + du(CENTRE + y - size / 2) };
        return (
          <Loop
            key={String(person.data.accountId)}
            isEased
            poses={drift(at % 2 ? 10 : -10)}
            ms={4000 + 600 * at}
            style={[HEAD, place, { borderRadius: du(size) }]}
          >
            <Avatar isBare disableOnPress data={person} size={size} />
          </Loop>
        );
      })}
      <Pressable focusable={false} style={fill} onPress={onPress} />
    </Animated.View>
  );
}

const RING = { borderWidth: 1, borderColor: 'rgba(255,255,255,0.16)' } as const;
const WAVE = { backgroundColor: 'rgba(255,255,255,0.22)' } as const;
const HEAD = { position: 'absolute', borderWidth: 3, borderColor: '#FFF' } as const;
