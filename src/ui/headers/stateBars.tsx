/*
 * Draws two status rows, one with a still icon and one with a turning picture; neither holds state
 * or decides when it appears.
 */
import type { ReactNode } from 'react';
import { G } from '../../framework';
import { Image, Text, View } from '../../framework/rx';
import { Loop } from '../motion/Loop';
import { turn } from '../motion/poses';
import { Icon } from '../pictures/Icon';

/** Shown while the phone is offline. */
export const NoConnection = (): ReactNode => (
  <View role="status" style="CNetState">
    <Icon source="error_red" size={20} />
    <Text style="CNetState_text">{G.LANG.net_weak_retry_1}</Text>
  </View>
);

/**
 * One pass of the loop turns the picture by -720 degrees, so a single turn takes 700 ms.
 */
const TWO_TURNS_MS = 1400;

/** Shown while messages are being synchronised. */
export const SyncingMessages = (): ReactNode => (
  <View role="status" style="CImState">
    <Loop poses={turn(-720)} ms={TWO_TURNS_MS}>
      <Image source="common_loading" style="CImState_ico" />
    </Loop>
    <Text style="CImState_text">{G.LANG.chat_in_sync}</Text>
  </View>
);
