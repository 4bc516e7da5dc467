import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Image, Text, useData, View } from '../../../framework/rx';
import { du } from '../../../ui';
import { GREY_850, VIOLET } from '../../../ui/colours';
import { centred } from '../../../ui/layout';
import { EmojiReader } from '../../../ui/texts/emoji';
import { shortenText } from '../../../ui/texts/shorten';
import { text } from '../screen/look';
import { isPlaying, useGameState } from './gameStates';
import { type SeatProps, userOn } from './seat';

const TITLES = {
  ready: { title: 'party_type_game_prepared', color: '#81FF7E' },
  noready: { title: 'party_type_game_unprepared', color: '#FFDE33' },
  drawing: { title: 'party_type_game_painting', color: '#28FFF2' },
} as const;
const isTitled = (state: string): state is keyof typeof TITLES => state in TITLES;
const LONGEST_NAME = { owner: 4, guest: 5 };

/** A seat above a game, with the player's state: ready, playing or drawing. */
export function GameSeat({ children, ...seat }: SeatProps & { children: ReactNode }): ReactNode {
  const user = userOn(seat);
  useData(user, ['nickname']);
  const state = useGameState(seat.item, user);
  const name = user?.nickname ?? '';
  const longest = seat.index === 0 ? LONGEST_NAME.owner : LONGEST_NAME.guest;
  return (
    <View style={{ alignItems: 'center', paddingTop: du(26) }}>
      {children}
      <Text numberOfLines={1} style={NAME}>
        {EmojiReader.getTextLength(name) > longest ? shortenText(name, LONGEST_NAME.owner) : name || ' '}
      </Text>
      {isPlaying(state) && (
        <View style={PLAYING}>
          <Image source="party_new_game_on" resizeMode="contain" style={{ width: du(32), height: du(24) }} />
        </View>
      )}
      {isTitled(state) && (
        <View style={[STATE, { backgroundColor: TITLES[state].color }]}>
          <Text style={text(17, GREY_850, '500')}>{G.LANG[TITLES[state].title]}</Text>
        </View>
      )}
    </View>
  );
}

const NAME = { ...text(20), lineHeight: du(30), marginTop: du(4) } as const;
/** With a ground of its own, as a face would show through the holes of the sign. */
const PLAYING = {
  position: 'absolute',
  bottom: du(32),
  width: du(46),
  height: du(30),
  borderRadius: du(15),
  backgroundColor: VIOLET,
  ...centred,
} as const;
const STATE = {
  position: 'absolute',
  top: du(4),
  height: du(28),
  borderRadius: du(14),
  paddingHorizontal: du(10),
  justifyContent: 'center',
} as const;
