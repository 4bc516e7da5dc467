import type { ReactElement, ReactNode } from 'react';
import { Image, type Source, Text, View } from '../../framework/rx';
import { FAINT } from '../colours';
import { transformSize as du } from '../design';

interface EmptyProps {
  text: string;
  picture?: Source;
  /** Of the words; dark grounds need a light one. */
  color?: string;
  /** What can be done about it. */
  children?: ReactNode;
}

/** Stands where nothing can be listed, and says why. */
export const Empty = ({ text, picture = 'list_no_data', color = FAINT, children }: EmptyProps): ReactElement => (
  <View style={BOX}>
    <Image source={picture} resizeMode="contain" style={PICTURE} />
    <Text style={[WORDS, { color }]}>{text}</Text>
    {children}
  </View>
);
const BOX = { alignItems: 'center', paddingVertical: du(80), paddingHorizontal: du(60), gap: du(24) } as const;
const PICTURE = { width: du(300), height: du(260) };
const WORDS = { fontSize: du(28), lineHeight: du(42), textAlign: 'center' } as const;
