import type { ReactNode } from 'react';
import { G } from '../../framework';
import { type StyleInput, Text } from '../../framework/rx';
import { ButtonShell } from '../buttons/press';
import { FAINT } from '../colours';
import { du } from '../design';
import { useOwnLanguage } from './useOwnLanguage';

interface TranslatedProps {
  text: string;
  /** Where it stands, for the statistics. */
  place: string;
  style?: StyleInput;
  linkStyle?: StyleInput;
  numberOfLines?: number;
  /** The reader understands it, or has written it. */
  isOff?: boolean;
}

/** A text, and below it the way to the same in the reader's language and back. */
export function Translated({ text, place, style, linkStyle, numberOfLines, isOff }: TranslatedProps): ReactNode {
  const { words, isTranslated, toggle } = useOwnLanguage(text, place);
  return (
    <>
      <Text numberOfLines={numberOfLines} style={style}>
        {words}
      </Text>
      {!isOff && !!text && (
        <ButtonShell onPress={toggle}>
          <Text style={[{ fontSize: du(24), color: FAINT }, linkStyle]}>
            {isTranslated ? G.LANG.look_origin : G.LANG.look_translate}
          </Text>
        </ButtonShell>
      )}
    </>
  );
}
