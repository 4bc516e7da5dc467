import { type ReactNode, useState } from 'react';
import { isSpoken } from '../../../data/lang/languages';
import { standardCode } from '../../../data/locale/languageCodes';
import { namesOfLanguages } from '../../../data/locale/languageNames';
import { G, ke } from '../../../framework';
import { ScrollView, Text, View } from '../../../framework/rx';
import { Button, du, getBottomSpace, LABELS } from '../../../ui';
import { GREY_550 } from '../../../ui/colours';
import { ChoicePanel } from '../../../ui/kit/ChoicePanel';
import { ChoiceRow, Group, SettingsPage } from '../../../ui/kit/rows';
import type { ScreenProps } from '../../../ui/screen';

export default function ChooseLang({ navigation }: ScreenProps): ReactNode {
  const { rnLang = 'en' } = G.sdkCfg.appConfigData;
  const names = G.supportLanguageNames;
  // Phones in a language that can't be chosen get English texts.
  const current = names[rnLang] ? rnLang : 'en';
  const [picked, pick] = useState('');
  const [isOpen, setOpen] = useState(false);
  const ownName = (key = '') => namesOfLanguages()[key] ?? names[key]?.[key] ?? '';
  const change = () => G.NativeUtil.callNative('chooseLang', { lang: standardCode(picked) });
  // Users should not expect translations that don't exist.
  const instead = picked === 'cht' ? LABELS.simplified : isSpoken(picked) ? '' : LABELS.partlySpoken;
  return (
    <SettingsPage title={G.LANG.language_settings} navigation={navigation}>
      <ScrollView contentContainerStyle={{ paddingBottom: 24 + getBottomSpace() }}>
        <Group>
          {Object.keys(names).map((key) => (
            <ChoiceRow
              key={key}
              label={names[key]?.[key] ?? key}
              note={ownName(key)}
              isChosen={key === current}
              onPress={() => {
                pick(key);
                setOpen(true);
              }}
            />
          ))}
        </Group>
      </ScrollView>
      <ChoicePanel open={isOpen} close={() => setOpen(false)}>
        <View style={CHANGE}>
          <Button
            look="answer"
            title={ke.STR.placeholder(G.LANG.language_settings_change, { lang: ownName(picked) })}
            onPress={change}
          />
          <Text style={NOTE}>{`${instead}\n${G.LANG.language_settings_popup}`.trim()}</Text>
        </View>
      </ChoicePanel>
    </SettingsPage>
  );
}

const CHANGE = { gap: du(24), paddingTop: du(48), paddingBottom: du(32), paddingHorizontal: du(40) } as const;
const NOTE = { fontSize: du(24), lineHeight: du(34), color: GREY_550, textAlign: 'center' } as const;
