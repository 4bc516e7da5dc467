import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';
import type { ScreenProps } from '../../app/navigation/ModuleMgr';
import { G } from '../../framework';
import { Image, LinearGradient, onBackPress, screen, Text, useData, useNativeDriver, View } from '../../framework/rx';
import {
  CBgmPlayer,
  CBtnShell,
  CSvg,
  transformSize as du,
  getBottomSpace,
  getStatusBarHeight,
  KeComps,
} from '../../ui';
import { centred, fill, row } from '../../ui/layout';
import { CStarEmitDlg } from './CStarEmitDlg';
import { CStarReceiveDlg } from './CStarReceiveDlg';
import { CStarDanmu } from './Drift';
import { CDraStarIntroduction } from './dialogs';
import { freeLeft, priceOf, type SkyProps, StarrySky, type Way } from './StarrySky';

const STARS = 36;
const WHISPER_MS = 7000;
const MUSIC = { module: 'dy/star_music', name: 'star_music_bgm' };

/** Spread without pattern, and the same on every visit. */
const spot = (index: number, step: number): number => {
  const noise = Math.sin(index * 12.9898 + step) * 43_758.5453;
  return noise - Math.floor(noise);
};

function Twinkle({ index }: { index: number }): ReactNode {
  const [light] = useState(() => new Animated.Value(spot(index, 53)));
  useEffect(() => {
    const duration = 1400 + spot(index, 31) * 2400;
    const way = { duration, easing: Easing.inOut(Easing.quad), useNativeDriver };
    const shine = Animated.loop(
      Animated.sequence([
        Animated.timing(light, { ...way, toValue: 1 }),
        Animated.timing(light, { ...way, toValue: 0.15 }),
      ]),
    );
    shine.start();
    return () => shine.stop();
  }, [index, light]);
  const size = 2 + (index % 3);
  const place = { left: `${spot(index, 37) * 100}%`, top: `${spot(index, 61) * 70}%` } as const;
  return (
    <Animated.View
      style={{
        position: 'absolute',
        ...place,
        width: size,
        height: size,
        borderRadius: size,
        backgroundColor: '#FFF',
        opacity: light,
      }}
    />
  );
}

/** What others have sent up floats by while nothing else happens. */
export function CStarGuideText({ starCtrl: sky }: SkyProps): ReactNode {
  useData(sky, ['scene']);
  useData(G.starrySkyCtrl, ['guideStar']);
  const [at, setAt] = useState(0);
  const [shown] = useState(() => new Animated.Value(0));
  const { guideStar = [] } = G.starrySkyCtrl.data;
  const isResting = sky.data.scene === 'rest' && guideStar.length > 0;
  useEffect(() => {
    if (!isResting) return;
    const fade = (toValue: number) => Animated.timing(shown, { toValue, duration: 900, useNativeDriver });
    const pass = Animated.sequence([fade(1), Animated.delay(WHISPER_MS - 1800), fade(0)]);
    pass.start(({ finished }) => finished && setAt(at + 2));
    return () => {
      pass.stop();
      shown.setValue(0);
    };
  }, [isResting, at, shown]);
  if (!isResting) return null;
  const places = [
    { top: '20%', left: du(48) },
    { top: '38%', right: du(48) },
  ] as const;
  return places.map((place, index) => (
    <Animated.View key={place.top} style={[WHISPER, place, { opacity: shown }]}>
      <Text style={WHISPER_TEXT}>{guideStar[(at + index) % guideStar.length]}</Text>
    </Animated.View>
  ));
}

/** A light that goes up with one's own words, or comes near with somebody else's. */
export function CStarSceneAnimation({ starCtrl }: SkyProps): ReactNode {
  const isUp = starCtrl.data.scene === 'fly';
  const [way] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const flight = Animated.timing(way, {
      toValue: 1,
      duration: isUp ? 2600 : 1500,
      easing: Easing.inOut(Easing.cubic),
      useNativeDriver,
    });
    flight.start();
    return () => flight.stop();
  }, [way, isUp]);
  const far = -screen.height * 0.7;
  const translateY = way.interpolate({
    inputRange: [0, 1],
    outputRange: isUp ? [0, far] : [far, -screen.height * 0.3],
  });
  const scale = way.interpolate({ inputRange: [0, 1], outputRange: isUp ? [1, 0.2] : [0.2, 1.2] });
  return (
    <Animated.View style={[LIGHT, { transform: [{ translateY }, { scale }] }]}>
      <Image source="home_new_star" resizeMode="contain" style={{ width: du(160), height: du(160) }} />
    </Animated.View>
  );
}

const LABELS = { emit: 'star_emit_starlight', pick: 'star_harvest_starlight' } as const;
const COLOURS = { emit: ['#FF8FC7', '#B48CFF'], pick: ['#7E9BFF', '#9A7BFF'] } as const;

function WayButton({ way, onPress }: { way: Way; onPress: () => void }): ReactNode {
  useData(G.starrySkyCtrl, ['starCount', 'pickStarCount', 'emissionFreeCount', 'extractFreeCount']);
  const num = freeLeft(way);
  const hint = num ? G.LANG.remaining_times.replace('${num}', String(num)) : String(priceOf(way));
  return (
    <View style={{ flex: 1 }}>
      <CBtnShell aria-label={G.LANG[LABELS[way]]} onPress={onPress}>
        <LinearGradient colors={COLOURS[way]} angle={120} style={BUTTON}>
          <Text style={BUTTON_TEXT}>{G.LANG[LABELS[way]]}</Text>
          <View style={HINT}>
            <Text style={HINT_TEXT}>{hint}</Text>
            {!num && <Image source="cztc_zs" style={{ width: du(24), height: du(24) }} />}
          </View>
        </LinearGradient>
      </CBtnShell>
    </View>
  );
}

export function CStarFloatMsg(): ReactNode {
  const unread = G.CRedDotMgr.getCtrl('anonymousChat');
  useData(unread, ['count']);
  const open = (): void => {
    G.moduleMgr.push('StarMsgList', { param: { isStarMsgList: true } });
    G.biCommunity.event('star_news', { star_news_position: 1 });
  };
  return (
    <CBtnShell aria-label={G.LANG.star_information} style={LETTERS} onPress={open}>
      <KeComps.KeBadge type="text" text={unread?.data.count}>
        <Image source="home_star_starlightbottle" resizeMode="contain" style={{ width: du(116), height: du(116) }} />
      </KeComps.KeBadge>
    </CBtnShell>
  );
}

function tellRules(): void {
  CDraStarIntroduction.show();
  G.biCommunity.event('star_illustrate');
}

export function CStarHeader({ starCtrl: sky }: SkyProps): ReactNode {
  useData(sky, ['hasMusic']);
  return (
    <View style={HEADER}>
      <CBtnShell aria-label={G.LANG.back} hitSlop={du(20)} onPress={() => G.moduleMgr.goBack()}>
        <CSvg source="common_back" size={du(40)} color="#FFF" />
      </CBtnShell>
      <Text role="heading" style={TITLE}>
        {G.LANG.star_secret}
      </Text>
      <CBtnShell aria-label={G.LANG.party_classify_music} hitSlop={du(12)} onPress={() => sky.toggleMusic()}>
        <CSvg source={sky.data.hasMusic ? 'home_star_music' : 'home_star_music_close'} size={du(44)} color="#FFF" />
      </CBtnShell>
      <CBtnShell aria-label={G.LANG.star_secret_illustrate} hitSlop={du(12)} onPress={tellRules}>
        <CSvg source="common_direction" size={du(40)} color="#FFF" />
      </CBtnShell>
    </View>
  );
}

export const CStarFooter = ({ starCtrl: sky }: SkyProps): ReactNode => (
  <View style={FOOTER}>
    <WayButton way="emit" onPress={() => sky.openWriting()} />
    <WayButton way="pick" onPress={() => sky.pick()} />
  </View>
);

function Scenes({ sky }: { sky: StarrySky }): ReactNode {
  useData(sky, ['scene']);
  const { scene } = sky.data;
  const isBusy = scene === 'write' || scene === 'read';
  useEffect(() => {
    if (!isBusy) return;
    return onBackPress(() => {
      if (sky.data.scene === 'read') sky.throwBack();
      else sky.leaveWriting();
      return true;
    });
  }, [isBusy, sky]);
  if (scene === 'write') {
    return (
      <>
        <CStarEmitDlg starCtrl={sky} />
        <CStarDanmu starCtrl={sky} />
      </>
    );
  }
  if (scene === 'read') return <CStarReceiveDlg starCtrl={sky} />;
  if (scene !== 'rest') return <CStarSceneAnimation starCtrl={sky} />;
  return (
    <>
      <CStarFloatMsg />
      <CStarFooter starCtrl={sky} />
    </>
  );
}

/** The starry sky: messages without a name. */
export default function SkyPage({ route }: ScreenProps): ReactNode {
  const [sky] = useState(() => new StarrySky());
  const isPicked = route.params?.isPicked === true;
  useEffect(() => {
    void sky.open(isPicked);
    return () => sky.destroy();
  }, [sky, isPicked]);
  useData(sky, ['hasMusic']);
  return (
    <View style={{ flex: 1, backgroundColor: '#12103A' }}>
      <LinearGradient colors={['#12103A', '#3A2E7E', '#8A5FB8']} angle={180} style={FILL} />
      {Array.from({ length: STARS }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the stars never change places.
        <Twinkle key={index} index={index} />
      ))}
      <CStarGuideText starCtrl={sky} />
      <CBgmPlayer bgm={MUSIC} enableBgm={sky.data.hasMusic} />
      <CStarHeader starCtrl={sky} />
      <Scenes sky={sky} />
    </View>
  );
}

const FILL = fill;
const WHISPER = {
  position: 'absolute',
  maxWidth: '72%',
  paddingHorizontal: du(28),
  paddingVertical: du(18),
  borderRadius: du(32),
  backgroundColor: 'rgba(255,255,255,0.14)',
  pointerEvents: 'none',
} as const;
const WHISPER_TEXT = { color: '#FFF', fontSize: du(26), lineHeight: du(38) };
const LIGHT = { position: 'absolute', bottom: du(160), alignSelf: 'center', pointerEvents: 'none' } as const;
const HEADER = {
  ...row,
  gap: du(28),
  height: du(88),
  marginTop: getStatusBarHeight(),
  paddingHorizontal: du(28),
} as const;
const TITLE = { flex: 1, color: '#FFF', fontSize: du(34), fontWeight: '700' } as const;
const FOOTER = {
  position: 'absolute',
  left: du(40),
  right: du(40),
  bottom: du(70) + getBottomSpace(),
  flexDirection: 'row',
  gap: du(28),
} as const;
const BUTTON = { height: du(124), borderRadius: du(62), ...centred } as const;
const BUTTON_TEXT = { color: '#FFF', fontSize: du(30), fontWeight: '700' } as const;
const HINT = { ...row, gap: du(6), marginTop: du(4) } as const;
const HINT_TEXT = { color: 'rgba(255,255,255,0.86)', fontSize: du(22) };
const LETTERS = { position: 'absolute', right: du(24), bottom: du(250) + getBottomSpace() } as const;
