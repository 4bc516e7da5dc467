import { type ReactNode, useState } from 'react';
import type { ScreenProps } from '../../../app/navigation/ModuleMgr';
import { G, ke } from '../../../framework';
import { ScrollView, Text, TouchableOpacity, View } from '../../../framework/rx';
import { transformSize as du, KeComps } from '../../../ui';
import { GREY, GROUND, INK, VIOLET } from '../../../ui/colours';
import { ChoiceRow, SettingsPage } from '../rows';

/** Languages that the native side calls by another code. */
const HOST_CODES: Readonly<Record<string, string>> = {
  cht: 'zh-hant',
  fra: 'fr',
  spa: 'es',
  idn: 'id',
  kor: 'ko',
};

export default function ChooseLang({ navigation }: ScreenProps): ReactNode {
  const { rnLang = 'en' } = G.sdkCfg.appConfigData;
  const names = G.supportLanguageNames;
  const [picked, pick] = useState<string>();
  const [isOpen, setOpen] = useState(false);
  const ownName = (key = '') => names[rnLang]?.[key] ?? names[key]?.[key] ?? '';
  const change = () => G.NativeUtil.callNative('chooseLang', { lang: HOST_CODES[picked ?? ''] ?? picked });
  return (
    <SettingsPage title={G.LANG.language_settings} navigation={navigation}>
      <ScrollView>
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
      </ScrollView>
      <KeComps.KeDrawer open={isOpen} close={() => setOpen(false)} type="vertical">
        <TouchableOpacity accessibilityRole="button" style={ENTRY} onPress={change}>
          <Text style={{ fontSize: du(30), color: VIOLET }}>
            {ke.STR.placeholder(G.LANG.language_settings_change, { lang: ownName(picked) })}
          </Text>
          <Text style={{ fontSize: du(24), color: GREY }}>{G.LANG.language_settings_popup}</Text>
        </TouchableOpacity>
        <View style={{ width: '100%', height: 8, backgroundColor: GROUND }} />
        <TouchableOpacity accessibilityRole="button" style={ENTRY} onPress={() => setOpen(false)}>
          <Text style={{ fontSize: du(30), color: INK }}>{G.LANG.cancel}</Text>
        </TouchableOpacity>
      </KeComps.KeDrawer>
    </SettingsPage>
  );
}
const ENTRY = {
  width: '100%',
  minHeight: 56,
  paddingVertical: 10,
  alignItems: 'center',
  justifyContent: 'center',
  gap: 4,
} as const;
