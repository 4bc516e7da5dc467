import type { ReactNode } from 'react';
import { G } from '../../framework';
import { Image, screen, Text, useData, View } from '../../framework/rx';
import { ButtonShell, du, getBottomSpace, getStatusBarHeight, Loop } from '../../ui';
import { CarriedAlong } from '../../ui/buttons/press';
import { row } from '../../ui/layout';
import type { SkyProps } from './StarrySky';

const SCREEN_MS = 10_000;
const ROWS = [0, 1, 2];
/** Fewer texts are not shown. */
const FEWEST = 3;

interface StripProps {
  texts: readonly string[];
  /** Repeats the animation. */
  loop?: boolean;
  /** The length of a pass, in screen widths. */
  loopCount?: number;
  style?: object;
  onItemClick: (text: string) => void;
}

/** Texts that move across the sky; a press catches one. */
export function DriftingTexts({ texts, loop = false, loopCount = 1, style, onItemClick }: StripProps): ReactNode {
  const pass = [{ translateX: 0 }, { translateX: -screen.width * loopCount }];
  return (
    <Loop poses={pass} ms={SCREEN_MS * loopCount} rounds={loop ? undefined : 1} style={[STRIP, style]}>
      <CarriedAlong value={true}>
        {texts.filter(Boolean).map((text, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the strip contains each text twice, for an endless loop.
          <ButtonShell key={index} aria-label={text} style={STAR} onPress={() => onItemClick(text)}>
            <Image source="home_star_meteor" resizeMode="contain" style={{ width: du(40), height: du(40) }} />
            <Text numberOfLines={1} style={{ fontSize: du(24), color: '#FFF' }}>
              {text}
            </Text>
          </ButtonShell>
        ))}
      </CarriedAlong>
    </Loop>
  );
}

/** Suggested texts for the user's own star. */
export function ReadyWords({ starCtrl: sky }: SkyProps): ReactNode {
  useData(sky, ['isDrifting']);
  useData(G.starrySkyCtrl, ['universalStar']);
  const { universalStar = [] } = G.starrySkyCtrl.data;
  if (!sky.data.isDrifting || universalStar.length < FEWEST) return null;
  return (
    <View style={SKY}>
      {ROWS.map((row) => {
        const texts = universalStar.filter((_text, index) => index % ROWS.length === row);
        const round = [...texts, ...texts, ...texts, ...texts];
        return (
          <DriftingTexts
            key={row}
            texts={round}
            loop
            loopCount={2 + row * 0.4}
            style={{ left: row * du(90) }}
            onItemClick={(text) => sky.catchWords(text)}
          />
        );
      })}
    </View>
  );
}

/** The distance between the middle of the page and the lowest strip's end: they pass below the letter and its star. */
const LOWEST = du(600) + (getStatusBarHeight() - getBottomSpace()) / 2;
const SKY = {
  position: 'absolute',
  left: 0,
  right: 0,
  bottom: Math.min(du(120), screen.height / 2 - LOWEST),
  gap: du(24),
  zIndex: 10,
  overflow: 'hidden',
} as const;
const STRIP = { flexDirection: 'row', alignSelf: 'flex-start' } as const;
const STAR = {
  ...row,
  gap: du(6),
  height: du(64),
  marginHorizontal: du(18),
  paddingHorizontal: du(18),
  borderRadius: du(38),
  backgroundColor: 'rgba(255,255,255,0.18)',
} as const;
