import { useState } from 'react';
import { G, ke } from '../../framework';
import { getTranslateResult } from './translation';

/**
 * Translates a text to the user's language and back; a failure is reported. `place` is for the statistics, `subject`
 * tells the server what the text belongs to.
 */
export function useOwnLanguage(text: string, place: string, subject?: object) {
  const [translation, setTranslation] = useState<{ of: string; text: string }>();
  const isTranslated = translation?.of === text;
  const toggle = (): void => {
    if (isTranslated) return setTranslation(undefined);
    const take = (found: string | null): void => {
      if (found) setTranslation({ of: text, text: found });
      else ke.MSG.show(G.LANG.translate_fail);
    };
    getTranslateResult(text, take, place, subject);
  };
  return { words: isTranslated ? translation.text : text, isTranslated, toggle };
}
