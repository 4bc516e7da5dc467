import { type ReactNode, useState } from 'react';
import { G } from '../../../framework';
import { Image, ScrollView, Text, View } from '../../../framework/rx';
import { ButtonShell, du, KeComps } from '../../../ui';
import { GREY_700, VIOLET, VIOLET_TEXT } from '../../../ui/colours';

interface LangFilterProps {
  lang: string;
  onChoose: (lang: string) => void;
}
const WIDTH = 380;

/** Selected at first. */
export const ownLanguage = (): string => G.sdkCfg.appConfigData.rnLang ?? '';

/** Filters the rooms by language. */
export function LangFilter({ lang, onChoose }: LangFilterProps): ReactNode {
  const [isOpen, setOpen] = useState(false);
  const names = G.LangUtils.getSupportLanguageList() ?? {};
  const rows = Object.entries(names);
  const chosen = lang === ownLanguage() ? undefined : names[lang];
  const content = (
    <ScrollView style={{ maxHeight: du(640) }}>
      {rows.map(([code, name]) => (
        <ButtonShell
          key={code}
          style={{ height: du(84), justifyContent: 'center' }}
          onPress={() => {
            setOpen(false);
            onChoose(code);
          }}
        >
          <Text style={{ fontSize: du(28), color: code === lang ? VIOLET : GREY_700 }}>{name}</Text>
        </ButtonShell>
      ))}
    </ScrollView>
  );
  return (
    <View style={{ alignItems: 'flex-end', paddingHorizontal: du(28), paddingVertical: du(12) }}>
      <KeComps.KePopover visible={isOpen} onVisibleChange={setOpen} width={du(WIDTH)} content={content}>
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: du(10) }}>
          <Image source="home_preference" style={{ width: du(30), height: du(30) }} />
          <Text style={{ fontSize: du(24), color: chosen ? VIOLET_TEXT : GREY_700 }}>
            {chosen ?? G.LANG.language_selection}
          </Text>
        </View>
      </KeComps.KePopover>
    </View>
  );
}
