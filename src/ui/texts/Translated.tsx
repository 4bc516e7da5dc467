import type { ReactNode } from 'react';
import { G } from '../../framework';
import { type StyleInput, Text } from '../../framework/rx';
import { ButtonShell } from '../buttons/press';
import { GREY_550 } from '../colours';
import { du } from '../design';
import { useOwnLanguage } from './useOwnLanguage';

interface TranslatedProps {
  text: string;
  /** The page, for the statistics. */
  place: string;
  style?: StyleInput;
  linkStyle?: StyleInput;
  numberOfLines?: number;
  /** No translation is needed: the user understands the text or has written it. */
  isOff?: boolean;
}

/** A text with a link below it that translates it and back. */
export function Translated({ text, place, style, linkStyle, numberOfLines, isOff }: TranslatedProps): ReactNode {
  const { words, isTranslated, toggle } = useOwnLanguage(text, place);
  return (
    <>
      <Text numberOfLines={numberOfLines} style={style}>
        {words}
      </Text>
      {!isOff && !!text && (
        <ButtonShell onPress={toggle}>
          <Text style={[{ fontSize: du(24), color: GREY_550 }, linkStyle]}>
            {isTranslated ? G.LANG.look_origin : G.LANG.look_translate}
          </Text>
        </ButtonShell>
      )}
    </>
  );
}
