/*
 * Lays out a picture, a text and a button in one row. Only the button reacts to a press, and its
 * accessible label is the card's text instead of the visible title, so that a screen reader says
 * what the press is for.
 */
import type { ReactNode } from 'react';
import { G } from '../../framework';
import { Image, type Source, Text, View } from '../../framework/rx';
import { Button } from '../buttons/Button';
import { GREY_900 } from '../colours';
import { du } from '../design';
import { row, softShadow } from '../layout';

interface NextStepProps {
  picture: Source;
  text: string;
  onPress: () => void;
}
/** A card that suggests what to do next, for pages with space left. */
export const NextStep = ({ picture, text, onPress }: NextStepProps): ReactNode => (
  <View style={CARD}>
    <Image source={picture} resizeMode="contain" style={PICTURE} />
    <Text style={WORDS}>{text}</Text>
    <Button aria-label={text} title={G.LANG.go_finish} look="quiet" style={BUTTON} onPress={onPress} />
  </View>
);

const CARD = {
  ...row,
  gap: du(24),
  padding: du(24),
  borderRadius: du(28),
  backgroundColor: '#FFF',
  ...softShadow,
} as const;
const PICTURE = { width: du(88), height: du(88) };
/**
 * Takes the width that the picture and the button leave, so a long text wraps.
 */
const WORDS = { flex: 1, fontSize: du(28), lineHeight: du(38), fontWeight: '600', color: GREY_900 } as const;
/**
 * The width is only a minimum, as the title depends on the language.
 */
const BUTTON = { height: du(60), minWidth: du(130) };
