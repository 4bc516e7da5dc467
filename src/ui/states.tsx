/*
 * Draws small pieces that show a state: a bar for a lost connection, one for syncing, a
 * placeholder for an empty ranking, and a picture in a round frame. They hold no state, so the
 * parent decides when they appear. Most looks are given as names from the style sheets.
 */
import type { ReactNode } from 'react';
import { G } from '../framework';
import { Image, type Source, type StyleInput, Text, View } from '../framework/rx';
import { transformSize } from './design';
import { Loop } from './motion/Loop';
import { turn } from './motion/poses';
import { Icon } from './pictures/Icon';

/** The phone has no connection. */
export const NoConnection = (): ReactNode => (
  <View role="status" style="CNetState">
    <Icon source="error_red" size={20} />
    <Text style="CNetState_text">{G.LANG.net_weak_retry_1}</Text>
  </View>
);

/**
 * For the 720 degrees below, so one turn takes 700 ms. Whole turns end where they began, which
 * lets the loop restart without a jump.
 */
const TWO_TURNS_MS = 1400;

/** The messages are being brought up to date. */
export const SyncingMessages = (): ReactNode => (
  <View role="status" style="CImState">
    <Loop poses={turn(-720)} ms={TWO_TURNS_MS}>
      <Image source="common_loading" style="CImState_ico" />
    </Loop>
    <Text style="CImState_text">{G.LANG.chat_in_sync}</Text>
  </View>
);

/**
 * A style given here replaces the default name and is not merged with it.
 */
export interface EmptyRankingProps {
  containStyle?: StyleInput;
  iconStyle?: StyleInput;
  icon?: Source;
  textStyle?: StyleInput;
  text?: string;
}
/**
 * The default text is read on each render, so it follows a change of G.LANG at the next one.
 */
export const EmptyRanking = ({
  containStyle = 'CRankingEmpty_Root',
  iconStyle = 'CRankingEmpty_Image',
  icon = 'talent_empty',
  textStyle = 'CRankingEmpty_Text',
  text = G.LANG.gift_star_anyone_now,
}: EmptyRankingProps): ReactNode => (
  <View style={containStyle}>
    <Image source={icon} resizeMode="contain" style={iconStyle} />
    <Text style={textStyle}>{text}</Text>
  </View>
);

export interface RoundPictureProps {
  source: Source;
  size: number;
  strokeWitdh?: number;
  strokeColor?: string;
}
/** A picture in a round frame. */
export function RoundPicture({
  source,
  size,
  strokeWitdh = transformSize(0.5),
  strokeColor = '#FFF',
}: RoundPictureProps): ReactNode {
  // The size includes the frame: 60 with a stroke of 2 leaves a picture of 56.
  const inner = size - 2 * strokeWitdh;
  // A radius of 50 makes a circle of sizes up to 100.
  const frame = { width: size, height: size, borderRadius: 50, borderWidth: strokeWitdh, borderColor: strokeColor };
  return (
    <View style={['flex_center', frame]}>
      <Image source={source} style={{ width: inner, height: inner, borderRadius: 50 }} />
    </View>
  );
}
