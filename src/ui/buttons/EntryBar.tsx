import type { ReactNode } from 'react';
import { G } from '../../framework';
import { Image, type Source, Text } from '../../framework/rx';
import { DIVIDER, GREY_550, VIOLET_TEXT } from '../colours';
import { du } from '../design';
import { disc, row } from '../layout';
import { Avatar } from '../people/Avatar';
import type { ShownUser } from '../people/user';
import { ButtonShell } from './press';

interface EntryBarProps {
  label: string;
  /** What the user could write; without it the label itself is shown. */
  hint?: string;
  picture: Source;
  /** Space for the edge of the screen. */
  below?: number;
  onPress: () => void;
}
/** Begins something new of the user's own; as wide as the page, so that it half covers nothing in the list behind it. */
export const EntryBar = ({ label, hint, picture, below = 0, onPress }: EntryBarProps): ReactNode => (
  <ButtonShell aria-label={label} style={[BAR, { height: BAR.height + below, paddingBottom: below }]} onPress={onPress}>
    <Avatar data={G.accCtrl as ShownUser} size={60} disableOnPress />
    <Text numberOfLines={1} style={[{ flex: 1 }, hint ? HINT : ACTION]}>
      {hint ?? label}
    </Text>
    <Image source={picture} style={disc(76)} />
  </ButtonShell>
);

const HINT = { fontSize: du(28), color: GREY_550 };
const ACTION = { fontSize: du(30), fontWeight: '600', color: VIOLET_TEXT } as const;
const BAR = {
  ...row,
  gap: du(20),
  height: du(104),
  paddingHorizontal: du(32),
  borderTopWidth: 1,
  borderTopColor: DIVIDER,
  backgroundColor: '#FFF',
} as const;
