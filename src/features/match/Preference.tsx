import { type ReactNode, useState } from 'react';
import { namesOfLanguages } from '../../data/locale/languageNames';
import { G } from '../../framework';
import { type Drawer, Text, useHear, View } from '../../framework/rx';
import { Button, ButtonShell, du, getBottomSpace, Icon, Wheel } from '../../ui';
import { GREY_550, GREY_700, GREY_800, GREY_900, LILAC_BACKGROUND, VIOLET_TEXT } from '../../ui/colours';
import { pill, row } from '../../ui/layout';
import { openDrawer } from '../../ui/panels';

const ANYBODY = 2;
const WHEEL_HEIGHT = 220;

/** Positions in the lists of options: men, women, everybody; "any language" comes first. */
interface Choice {
  sexIndex: number;
  sexStarIndex: number;
  lanIndex: number;
}
interface PreferenceProps {
  matchSex?: number;
  matchStarSex?: number;
  /** The name of the language. */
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
  <View role="radiogroup" aria-label={label} style={ROW}>
    <Text style={LABEL}>{label}</Text>
    <View style={OPTIONS}>
      {[G.LANG.boy, G.LANG.girl, G.LANG.unlimited].map((title, index) => (
        <ButtonShell
          key={title}
          role="radio"
          aria-label={title}
          aria-checked={index === chosen}
          style={[OPTION, index === chosen && CHOSEN]}
          onPress={() => onChoose(index)}
        >
          <Text style={[OPTION_TEXT, index === chosen && CHOSEN_TEXT]}>{title}</Text>
        </ButtonShell>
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
        <Wheel title={G.LANG.language_selection} labels={names} height={WHEEL_HEIGHT} onTurn={setAt} />
      </View>
      <Button title={G.LANG.complete} style={CONFIRM} onPress={() => onDone(at)} />
    </>
  );
}

function Preference({ drawer, ...given }: PreferenceProps & { drawer: Drawer }): ReactNode {
  const { LANG } = G;
  const languages = [LANG.unlimited, ...Object.values(namesOfLanguages())];
  const [sexIndex, chooseSex] = useState(indexOf(given.matchSex));
  const [sexStarIndex, chooseStarSex] = useState(indexOf(given.matchStarSex));
  const [lanIndex, chooseLanguage] = useState(Math.max(0, languages.indexOf(given.matchLanage ?? '')));
  const [isChoosingLanguage, openLanguages] = useState(false);
  useHear({ SoulMeetMatch_Success: () => drawer.close() });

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
            <View style={ROW}>
              <Text style={LABEL}>{LANG.party_lang}</Text>
              <ButtonShell aria-label={LANG.party_lang} style={LANGUAGE} onPress={() => openLanguages(true)}>
                <Text style={{ flex: 1, fontSize: du(28), color: GREY_550 }}>{languages[lanIndex]}</Text>
                <Icon source="common_next" size={du(32)} color="#8E8E8E" />
              </ButtonShell>
            </View>
          )}
          <Button title={LANG.post_confirm} style={CONFIRM} onPress={confirm} />
        </>
      )}
    </View>
  );
}

/** Preferences for matches. */
export const PreferenceDrawer = {
  show: (props: PreferenceProps): Drawer => openDrawer(Preference, props),
};

const SHEET = {
  backgroundColor: '#FFF',
  borderTopLeftRadius: du(48),
  borderTopRightRadius: du(48),
  padding: du(40),
  paddingBottom: du(48) + getBottomSpace(),
} as const;
const TITLE = { fontSize: du(34), fontWeight: '700', color: GREY_900, textAlign: 'center' } as const;
const ROW = { gap: du(20), marginTop: du(40) } as const;
const LABEL = { fontSize: du(28), fontWeight: '600', color: GREY_700 } as const;
const OPTIONS = { flexDirection: 'row', gap: du(20) } as const;
const OPTION = { ...pill(84), flex: 1, backgroundColor: LILAC_BACKGROUND } as const;
const CHOSEN = { backgroundColor: VIOLET_TEXT };
const OPTION_TEXT = { fontSize: du(28), color: GREY_800 };
const CHOSEN_TEXT = { fontWeight: '600', color: '#FFF' } as const;
const CONFIRM = { height: du(100), marginTop: du(52) };
const LANGUAGE = {
  ...row,
  height: du(84),
  paddingLeft: du(32),
  paddingRight: du(26),
  borderRadius: du(42),
  backgroundColor: LILAC_BACKGROUND,
} as const;
