import { type ReactNode, useState } from 'react';
import { G, ke } from '../framework';
import { type StyleInput, Text } from '../framework/rx';
import { ButtonShell } from './buttons/press';
import { FAINT } from './colours';
import { transformSize as du } from './design';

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
  const [translation, setTranslation] = useState<{ of: string; text: string }>();
  const isShown = translation?.of === text;
  const toggle = () => {
    if (isShown) return setTranslation(undefined);
    G.getTranslateResult(
      text,
      (found) => {
        if (found) setTranslation({ of: text, text: found });
        else ke.MSG.show(G.LANG.translate_fail);
      },
      place,
    );
  };
  return (
    <>
      <Text numberOfLines={numberOfLines} style={style}>
        {isShown ? translation.text : text}
      </Text>
      {!isOff && !!text && (
        <ButtonShell onPress={toggle}>
          <Text style={[{ fontSize: du(24), color: FAINT }, linkStyle]}>
            {isShown ? G.LANG.look_origin : G.LANG.look_translate}
          </Text>
        </ButtonShell>
      )}
    </>
  );
}
