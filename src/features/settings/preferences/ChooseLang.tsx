import { type ReactNode, useState } from 'react';
import { LANGUAGES } from '../../../data/lang/languages';
import { standardCode } from '../../../data/locale/languageCodes';
import { G, ke } from '../../../framework';
import { ScrollView } from '../../../framework/rx';
import { LABELS } from '../../../ui';
import { ChoicePanel } from '../../../ui/kit/ChoicePanel';
import type { ScreenProps } from '../../../ui/screen';
import { ChoiceRow, Group, SettingsPage } from '../rows';

export default function ChooseLang({ navigation }: ScreenProps): ReactNode {
  const { rnLang = 'en' } = G.sdkCfg.appConfigData;
  const names = G.supportLanguageNames;
  const [picked, pick] = useState('');
  const [isOpen, setOpen] = useState(false);
  const ownName = (key = '') => names[rnLang]?.[key] ?? names[key]?.[key] ?? '';
  const change = () => G.NativeUtil.callNative('chooseLang', { lang: standardCode(picked) });
  // Users should not expect translations that don't exist.
  const instead = picked === 'cht' ? LABELS.simplified : picked in LANGUAGES ? '' : LABELS.partlySpoken;
  return (
    <SettingsPage title={G.LANG.language_settings} navigation={navigation}>
      <ScrollView contentContainerStyle={{ paddingBottom: 24 }}>
        <Group>
          {Object.keys(names).map((key) => (
            <ChoiceRow
              key={key}
              label={names[key]?.[key] ?? key}
              note={ownName(key)}
              isChosen={key === rnLang}
              onPress={() => {
                pick(key);
                setOpen(true);
              }}
            />
          ))}
        </Group>
      </ScrollView>
      <ChoicePanel
        open={isOpen}
        close={() => setOpen(false)}
        choices={[
          {
            title: ke.STR.placeholder(G.LANG.language_settings_change, { lang: ownName(picked) }),
            note: `${instead}\n${G.LANG.language_settings_popup}`.trim(),
            onPress: change,
          },
        ]}
      />
    </SettingsPage>
  );
}
