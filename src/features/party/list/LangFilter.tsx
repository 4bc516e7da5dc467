import type { ReactNode } from 'react';
import { namesOfLanguages } from '../../../data/locale/languageNames';
import { G } from '../../../framework';
import { Image, Text, View } from '../../../framework/rx';
import { du, EntryMenu } from '../../../ui';
import { GREY_700, VIOLET_TEXT } from '../../../ui/colours';

interface LangFilterProps {
  lang: string;
  onChoose: (lang: string) => void;
}

/** Selected at first. */
export const ownLanguage = (): string => G.sdkCfg.appConfigData.rnLang ?? '';

/** Filters the rooms by language. */
export function LangFilter({ lang, onChoose }: LangFilterProps): ReactNode {
  const names = namesOfLanguages();
  const chosen = lang === ownLanguage() ? undefined : names[lang];
  const entries = Object.entries(names).map(([code, title]) => ({
    title,
    isChosen: code === lang,
    onPress: () => onChoose(code),
  }));
  return (
    <View style={{ alignItems: 'flex-end', paddingHorizontal: du(28), paddingVertical: du(12) }}>
      <EntryMenu width={du(380)} entries={entries}>
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: du(10) }}>
          <Image source="home_preference" style={{ width: du(30), height: du(30) }} />
          <Text style={{ fontSize: du(24), color: chosen ? VIOLET_TEXT : GREY_700 }}>
            {chosen ?? G.LANG.language_selection}
          </Text>
        </View>
      </EntryMenu>
    </View>
  );
}
