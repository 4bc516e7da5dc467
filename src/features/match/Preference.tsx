import { type ReactNode, useState } from 'react';
import { G, ke } from '../../framework';
import { type Drawer, Text, useListener, View } from '../../framework/rx';
import { CBtnShell, CSvg, transformSize as du, getBottomSpace, KeComps, Wheel } from '../../ui';
import { FAINT, GROUND, INK } from '../../ui/colours';
import { centred, row } from '../../ui/layout';
import { openDrawer } from '../../ui/panels';

const ANYBODY = 2;
const WHEEL_HEIGHT = 220;

/** Places in the lists of choices: men, women, anybody; any language first. */
interface Choice {
  sexIndex: number;
  sexStarIndex: number;
  lanIndex: number;
}
export interface PreferenceProps {
  matchSex?: number;
  matchStarSex?: number;
  /** The language by its name. */
  matchLanage?: string | null;
  onPress_OkBtn: (choice: Choice) => void;
}

const indexOf = (sex = -1): number => (sex < 0 ? ANYBODY : sex);

interface SexRowProps {
  label: string;
  chosen: number;
  onChoose: (index: number) => void;
}
const SexRow = ({ label, chosen, onChoose }: SexRowProps): ReactNode => (
  <View role="radiogroup" aria-label={label}>
    <Text style={LABEL}>{label}</Text>
    <View style={OPTIONS}>
      {[G.LANG.boy, G.LANG.girl, G.LANG.unlimited].map((title, index) => (
        <CBtnShell
          key={title}
          role="radio"
          aria-label={title}
          aria-checked={index === chosen}
          style={[OPTION, index === chosen && CHOSEN]}
          onPress={() => onChoose(index)}
        >
          <Text style={[OPTION_TEXT, index === chosen && { color: '#FFF' }]}>{title}</Text>
        </CBtnShell>
      ))}
    </View>
  </View>
);

function Languages({ names, onDone }: { names: readonly string[]; onDone: (index: number) => void }): ReactNode {
  const [at, setAt] = useState(0);
  return (
    <>
      <Text style={TITLE}>{G.LANG.language_selection}</Text>
      <View style={{ height: WHEEL_HEIGHT }}>
        <Wheel labels={names} height={WHEEL_HEIGHT} onTurn={setAt} />
      </View>
      <KeComps.GradientBtn title={G.LANG.complete} style={CONFIRM} onPress={() => onDone(at)} />
    </>
  );
}

function Preference({ drawer, ...given }: PreferenceProps & { drawer: Drawer }): ReactNode {
  const { LANG } = G;
  const languages = [LANG.unlimited, ...Object.values(G.LangUtils.getSupportLanguageList() ?? {})];
  const [sexIndex, chooseSex] = useState(indexOf(given.matchSex));
  const [sexStarIndex, chooseStarSex] = useState(indexOf(given.matchStarSex));
  const [lanIndex, chooseLanguage] = useState(Math.max(0, languages.indexOf(given.matchLanage ?? '')));
  const [isChoosingLanguage, openLanguages] = useState(false);
  useListener(ke.emitter, ['SoulMeetMatch_Success'], () => drawer.close());

  const confirm = (): void => {
    drawer.close();
    given.onPress_OkBtn({ sexIndex, sexStarIndex, lanIndex: G.appInfo.isCN ? 0 : lanIndex });
  };
  const takeLanguage = (index: number): void => {
    chooseLanguage(index);
    openLanguages(false);
  };
  return (
    <View role="dialog" aria-label={LANG.preference} style={SHEET}>
      {isChoosingLanguage ? (
        <Languages names={languages} onDone={takeLanguage} />
      ) : (
        <>
          <Text style={TITLE}>{LANG.preference}</Text>
          <SexRow label={LANG.chat_match} chosen={sexIndex} onChoose={chooseSex} />
          <SexRow label={LANG.star_secret} chosen={sexStarIndex} onChoose={chooseStarSex} />
          {!G.appInfo.isCN && (
            <CBtnShell aria-label={LANG.party_lang} style={LANGUAGE} onPress={() => openLanguages(true)}>
              <Text style={[LABEL, { flex: 1, marginTop: 0 }]}>{LANG.party_lang}</Text>
              <Text style={OPTION_TEXT}>{languages[lanIndex]}</Text>
              <CSvg source="common_next" size={du(28)} color={FAINT} />
            </CBtnShell>
          )}
          <KeComps.GradientBtn title={LANG.post_confirm} style={CONFIRM} onPress={confirm} />
        </>
      )}
    </View>
  );
}

/** Whom the user wants to meet. */
export const CDraSoulMeetPreference = {
  show: (props: PreferenceProps): Drawer => openDrawer(Preference, props),
};

const SHEET = {
  backgroundColor: '#FFF',
  borderTopLeftRadius: du(48),
  borderTopRightRadius: du(48),
  padding: du(40),
  paddingBottom: du(48) + getBottomSpace(),
} as const;
const TITLE = { fontSize: du(34), fontWeight: '700', color: INK, textAlign: 'center' } as const;
const LABEL = { fontSize: du(28), color: INK, fontWeight: '600', marginTop: du(36) } as const;
const OPTIONS = { flexDirection: 'row', gap: du(20), marginTop: du(20) } as const;
const OPTION = {
  flex: 1,
  height: du(72),
  borderRadius: du(36),
  ...centred,
  backgroundColor: GROUND,
} as const;
const CHOSEN = { backgroundColor: '#FF88B6' };
const OPTION_TEXT = { fontSize: du(26), color: '#4A4A5E' };
const CONFIRM = { height: du(88), marginTop: du(48) };
const LANGUAGE = { ...row, marginTop: du(36) } as const;
