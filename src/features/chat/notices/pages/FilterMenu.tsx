import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Pressable, StyleSheet } from 'react-native';
import { G } from '../../../../framework';
import { Image, Text, useWayOut, View } from '../../../../framework/rx';
import { ButtonShell, du } from '../../../../ui';
import { GREY_900, VIOLET_TEXT } from '../../../../ui/colours';

export const FILTERS = [
  { title: 'all_msg', type: 0, icon: 'message_all' },
  { title: 'praise', type: 1, icon: 'message_givelike' },
  { title: 'comment', type: 2, icon: 'message_comment' },
  { title: 'aite_you_tip', type: 3, icon: 'aite_tip_all' },
] as const;
export type Filter = (typeof FILTERS)[number];

const CLOSE_MS = 200;
const HEIGHT = du(400);

interface Props {
  chosen: Filter;
  isOpen: boolean;
}

/** The title in the header, which opens the menu. */
export const FilterTitle = ({ chosen, isOpen, open }: Props & { open: () => void }): ReactNode => (
  <ButtonShell disabled={isOpen} aria-haspopup aria-expanded={isOpen} style={TITLE} onPress={open}>
    <Text style={{ fontSize: du(32), fontWeight: 'bold', color: GREY_900 }}>{G.LANG[chosen.title]}</Text>
    <Image
      source={isOpen ? 'small_triangle_up' : 'small_triangle_down'}
      resizeMode="contain"
      style={{ width: du(20), height: du(20) }}
    />
  </ButtonShell>
);
const TITLE = { flexDirection: 'row', alignItems: 'center', gap: du(10) } as const;

/** The menu, which drops down over the list. */
export function FilterMenu({ chosen, isOpen, close }: Props & { close: (filter?: Filter) => void }): ReactNode {
  const [isShown, setShown] = useState(isOpen);
  const [height] = useState(() => new Animated.Value(0));
  useWayOut(close, isOpen);
  useEffect(() => {
    if (isOpen) {
      setShown(true);
      Animated.spring(height, { toValue: 1, bounciness: 0, useNativeDriver: false }).start();
    } else {
      const away = { toValue: 0, duration: CLOSE_MS, useNativeDriver: false };
      Animated.timing(height, away).start(({ finished }) => finished && setShown(false));
    }
  }, [isOpen, height]);
  if (!isShown && !isOpen) return null;
  const panel = height.interpolate({ inputRange: [0, 1], outputRange: [0, HEIGHT] });
  return (
    <Animated.View style={[StyleSheet.absoluteFill, { opacity: height }]}>
      <Pressable
        role="button"
        aria-label={G.LANG.cancel}
        style={[StyleSheet.absoluteFill, SHADE]}
        onPress={() => close()}
      />
      <Animated.View style={[PANEL, { height: panel }]}>
        {FILTERS.map((filter) => (
          <ButtonShell key={filter.type} style={OPTION} onPress={() => close(filter)}>
            <Image source={filter.icon} style={ICON} />
            <Text style={{ fontSize: du(30), color: filter === chosen ? VIOLET_TEXT : GREY_900 }}>
              {G.LANG[filter.title]}
            </Text>
          </ButtonShell>
        ))}
        <View style={{ height: du(16) }} />
      </Animated.View>
    </Animated.View>
  );
}
const PANEL = {
  overflow: 'hidden',
  borderBottomLeftRadius: du(36),
  borderBottomRightRadius: du(36),
  backgroundColor: '#FFF',
} as const;
const ICON = { width: du(40), height: du(40) };
const SHADE = { backgroundColor: 'rgba(0,0,0,0.5)' };
const OPTION = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(20),
  height: du(96),
  paddingHorizontal: du(40),
} as const;
