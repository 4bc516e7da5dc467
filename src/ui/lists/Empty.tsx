import type { ReactElement, ReactNode } from 'react';
import { Image, type Source, Text, View } from '../../framework/rx';
import { Button } from '../buttons/Button';
import { GREY_550, GREY_900, LILAC_BACKGROUND } from '../colours';
import { du } from '../design';
import { row } from '../layout';

interface EmptyProps {
  text: string;
  /** Explains what will appear here, or how to get it; the text is then its heading. */
  hint?: string;
  picture?: Source;
  /** The text colour; use a light one on dark backgrounds. */
  color?: string;
  /** A button that leads on. */
  action?: { title: string; onPress: () => void };
  /** A small version, for pages with other content. */
  isSmall?: boolean;
  children?: ReactNode;
}

/** Placeholder of an empty list: says why it is empty and what to do. */
export function Empty({
  text,
  hint,
  picture = 'list_no_data',
  color,
  action,
  isSmall,
  children,
}: EmptyProps): ReactElement {
  const aside = isSmall && { textAlign: 'left' as const };
  return (
    <View style={isSmall ? CARD : BOX}>
      {!isSmall && <View style={ABOVE} />}
      <Image source={picture} resizeMode="contain" style={isSmall ? SMALL : PICTURE} />
      <View style={isSmall ? BESIDE : BELOW}>
        <Text style={[hint ? TITLE : WORDS, aside, !!color && { color }]}>{text}</Text>
        {!!hint && <Text style={[WORDS, aside, !!color && { color }]}>{hint}</Text>}
        {action && <Button {...action} style={isSmall ? SMALL_ACTION : ACTION} />}
      </View>
      {children}
      {!isSmall && <View style={UNDER} />}
    </View>
  );
}
/** Where it has a page for itself, it stands a little above the middle. */
const BOX = {
  flexGrow: 1,
  alignItems: 'center',
  paddingVertical: du(40),
  paddingHorizontal: du(60),
  gap: du(24),
} as const;
const ABOVE = { flexGrow: 2 } as const;
const UNDER = { flexGrow: 3 } as const;
const BELOW = { alignItems: 'center', gap: du(10) } as const;
const CARD = {
  ...row,
  gap: du(20),
  margin: du(32),
  padding: du(24),
  borderRadius: du(32),
  backgroundColor: LILAC_BACKGROUND,
} as const;
const BESIDE = { flex: 1, alignItems: 'flex-start', gap: du(4) } as const;
const PICTURE = { width: du(468), height: du(390) };
const SMALL = { width: du(228), height: du(190) };
const ACTION = { marginTop: du(20), paddingHorizontal: du(56) };
const SMALL_ACTION = { height: du(62), marginTop: du(12) };
const WORDS = { fontSize: du(28), lineHeight: du(38), color: GREY_550, textAlign: 'center' } as const;
const TITLE = {
  fontSize: du(32),
  lineHeight: du(44),
  fontWeight: '600',
  color: GREY_900,
  textAlign: 'center',
} as const;
