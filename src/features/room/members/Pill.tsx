import type { ReactNode } from 'react';
import { Image, Text } from '../../../framework/rx';
import { Button, ButtonShell, du } from '../../../ui';
import { VIOLET, VIOLET_BACKGROUND, VIOLET_TEXT } from '../../../ui/colours';
import { row } from '../../../ui/layout';
import { text } from '../screen/look';

interface Props {
  title: string;
  picture?: string;
  /** Highlights the most likely action. */
  isMain?: boolean;
  onPress: () => void;
}
/** A button on a member's card. */
export const Pill = ({ title, picture, isMain, onPress }: Props): ReactNode =>
  isMain ? (
    <Button title={title} style={PILL} onPress={onPress} />
  ) : (
    <ButtonShell aria-label={title} onPress={onPress} style={[PILL, { backgroundColor: VIOLET_BACKGROUND }]}>
      {picture && (
        <Image source={picture} resizeMode="contain" tintColor={VIOLET} style={{ width: du(32), height: du(32) }} />
      )}
      <Text style={text(27, VIOLET_TEXT, '500')}>{title}</Text>
    </ButtonShell>
  );

const PILL = {
  flexGrow: 1,
  height: du(80),
  paddingHorizontal: du(24),
  borderRadius: du(40),
  ...row,
  justifyContent: 'center',
  gap: du(8),
} as const;
