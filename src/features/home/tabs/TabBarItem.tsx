import { type ReactNode, useEffect, useState } from 'react';
import { ke } from '../../../framework';
import { Text, View } from '../../../framework/rx';
import { AnimationAdapter } from '../../../ui';
import { GREY_550, GREY_900, VIOLET_TEXT } from '../../../ui/colours';
import { du } from '../../../ui/design';
import { canAnimate } from '../../../ui/motion/AnimationAdapter';
import { Icon, type IconName } from '../../../ui/pictures/Icon';

const RESTART_MS = 10;
const SIDE = 52;

/** The icon of a selected tab after its animation. */
const RESTING: Readonly<Record<string, IconName>> = {
  'dy/animation/tabbar/home.pag': 'home_active',
  'dy/animation/tabbar/message.pag': 'message_active',
  'dy/animation/tabbar/party.pag': 'party_active',
  'dy/animation/tabbar/find.pag': 'find_active',
  'dy/animation/tabbar/mine.pag': 'mine_active',
};

/** Plays once for each press on the tab bar. */
function AnimatedIcon({ source }: { source: string }): ReactNode {
  const [isPlaying, setPlaying] = useState(false);
  useEffect(() => {
    let restart: ke.Timer | undefined;
    const replay = (): void => {
      ke.clearTimeout(restart);
      setPlaying(false);
      restart = ke.setTimeout(() => setPlaying(true), RESTART_MS);
    };
    const stop = ke.hear({ bottomTapSelect: replay });
    return () => {
      ke.clearTimeout(restart);
      stop();
    };
  }, []);
  const size = du(SIDE);
  if (!isPlaying || !canAnimate) return <Icon source={RESTING[source]} size={size} color={VIOLET_TEXT} />;
  return (
    <AnimationAdapter
      source={source}
      action="start"
      repeatCount={1}
      scaleMode={1}
      imageSequences={17}
      style={{ width: size, height: size }}
      onEnd={() => setPlaying(false)}
    />
  );
}

interface TabBarItemProps {
  /** The animation's path for a selected tab, the icon's name for others. */
  source: string;
  title: string;
  focused: boolean;
}

export const TabBarItem = ({ source, title, focused }: TabBarItemProps): ReactNode => (
  <View style={ITEM}>
    {focused ? <AnimatedIcon source={source} /> : <Icon source={source} size={du(SIDE)} color={GREY_550} />}
    <Text numberOfLines={1} allowFontScaling={false} style={[TITLE, focused && CHOSEN]}>
      {title}
    </Text>
  </View>
);

const ITEM = { flex: 1, alignItems: 'center', justifyContent: 'flex-end', paddingBottom: du(30) } as const;
const TITLE = { fontSize: 11, color: GREY_900, marginTop: du(12) } as const;
const CHOSEN = { fontWeight: '900' } as const;
