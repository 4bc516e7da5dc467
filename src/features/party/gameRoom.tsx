import type { ReactNode } from 'react';
import { G, ke } from '../../framework';
import { Image, LinearGradient, Text } from '../../framework/rx';
import { du } from '../../ui';
import { GREY_550, GREY_700, VIOLET_TEXT } from '../../ui/colours';
import { Line } from './cover';

// Rooms of the partner game, in the list and in search results

const VOICE = 2;
/** The status of a room. */
export const WAITING = 0;
const PLAYING = 1;
/** Rooms that can't be joined are quieter. */
export const inkOf = (status?: number): string => (status === PLAYING ? GREY_550 : GREY_700);

interface KindProps {
  type?: number;
  status?: number;
  now?: number;
  most?: number;
}
/** The type of a game room, and its number of players. */
export function GameRoomKind({ type, status, now = 0, most = 0 }: KindProps): ReactNode {
  const { game_num, game_num_1, number_of_people_full, number_of_people } = G.LANG;
  const people = now === most ? number_of_people_full : ke.STR.placeholder(number_of_people, { num1: now, num2: most });
  const color = inkOf(status);
  const hasVoices = type === VOICE;
  return (
    <Line>
      <Image source={hasVoices ? 'party_mike_on' : 'party_mike_off'} tintColor={color} style={SIGN} />
      <Text style={{ fontSize: du(24), color }}>{`${hasVoices ? game_num : game_num_1} ${people}`}</Text>
    </Line>
  );
}

export const GameLevel = ({ level = 0 }: { level?: number }): ReactNode => (
  <LinearGradient colors={['#ECEAFF', 'rgba(236,234,255,0)']} angle={90} style={LEVEL}>
    <Text style={{ color: VIOLET_TEXT, fontSize: du(20) }}>
      {ke.STR.placeholder(G.LANG.game_level, { num: level })}
    </Text>
  </LinearGradient>
);

export const InGame = (): ReactNode => (
  <Line>
    <Image source="party_new_game_on" tintColor={GREY_550} style={{ width: du(32), height: du(24) }} />
    <Text style={{ color: GREY_550, fontSize: du(24) }}>{G.LANG.in_the_game}</Text>
  </Line>
);

const SIGN = { width: du(24), height: du(24) };
const LEVEL = {
  alignSelf: 'flex-start',
  borderRadius: du(16),
  paddingHorizontal: du(12),
  paddingVertical: du(4),
} as const;
