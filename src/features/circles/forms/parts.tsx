import { type ReactNode, useEffect, useState } from 'react';
import { G, ke } from '../../../framework';
import { Text, TextInput, useData, View } from '../../../framework/rx';
import { isSame } from '../../../model/ids';
import { obtainCatalogAllList, obtainLangList } from '../../../model/rest/services';
import { ButtonShell, du, Icon, LABELS } from '../../../ui';
import { GREY_400, GREY_550, GREY_900, LILAC_BACKGROUND, RED, VIOLET_TEXT } from '../../../ui/colours';
import { GROWING } from '../../../ui/kit/FormScroll';
import { row } from '../../../ui/layout';
import {
  addName,
  type Catalog,
  type CircleDraft,
  checkName,
  checkTitle,
  LONGEST,
  type NameFault,
  type Part,
  removeName,
  typeName,
} from './draft';
import { Logo } from './Logo';
import { HINT, Section } from './Section';

interface Language {
  key: string;
  name: string;
}
interface Lists {
  languages: readonly Language[];
  catalogs: readonly Catalog[];
}

/** The available options; a list that can't be loaded stays empty. */
export function useLists(): Lists {
  const [lists, setLists] = useState<Lists>({ languages: [], catalogs: [] });
  useEffect(() => {
    const take = (part: Partial<Lists>) => setLists((known) => ({ ...known, ...part }));
    obtainLangList().then(
      (languages) => take({ languages }),
      () => {},
    );
    obtainCatalogAllList().then(
      (catalogs) => take({ catalogs }),
      () => {},
    );
  }, []);
  return lists;
}

interface PartProps {
  draft: CircleDraft;
  lists: Lists;
  /** Shown below the label of the names. */
  nameHint?: string;
}

const faultText = (fault: NameFault): string => {
  if (fault === 'used') return G.LANG.circle_name_used;
  if (fault === 'rude') return G.LANG.sensitive_word;
  return ke.STR.placeholder(G.LANG.max_circle_name_length_tips, { num: LONGEST.name });
};

function Names({ draft, lists, nameHint = G.LANG.diy_my_circle }: PartProps): ReactNode {
  useData(draft, ['names']);
  const { names = [] } = draft.data;
  // A language that was added by mistake can be removed even without a name.
  const isSpare = !G.appInfo.isCN && names.length > 1;
  const choose = () =>
    G.moduleMgr.navigate('CircleLangSelect', {
      param: {
        lang: lists.languages,
        sort: names.map(({ language }) => language),
        callback: (language: Language) => addName(draft, language),
      },
    });
  return (
    <Section title={G.LANG.circle_name} hint={nameHint}>
      {names.map(({ language, langName = G.LANG.zh, name, fault }, index) => (
        <View key={language}>
          <View style={row}>
            <Text numberOfLines={1} style={LANGUAGE}>
              {langName}
            </Text>
            <View style={[FIELD, { flex: 1 }]}>
              <TextInput
                value={name}
                aria-label={`${G.LANG.circle_name} ${langName}`}
                placeholder={G.LANG.please_input_circle_name}
                maxLength={LONGEST.typed}
                onChangeText={(text) => typeName(draft, index, text)}
                onBlur={() => void checkName(draft, index)}
                style={INPUT}
              />
              {(!!name || isSpare) && (
                <ButtonShell aria-label={LABELS.remove} hitSlop={du(16)} onPress={() => removeName(draft, index)}>
                  <Icon source="common_close_grey" size={du(32)} />
                </ButtonShell>
              )}
            </View>
          </View>
          {fault && (
            <Text role="alert" style={FAULT}>
              {faultText(fault)}
            </Text>
          )}
        </View>
      ))}
      {!G.appInfo.isCN && (
        <ButtonShell hitSlop={du(12)} style={{ alignSelf: 'flex-start' }} onPress={choose}>
          <Text style={{ fontSize: du(28), color: VIOLET_TEXT }}>{`+ ${G.LANG.add_lang}`}</Text>
        </ButtonShell>
      )}
    </Section>
  );
}

function CatalogRow({ draft, lists: { catalogs } }: PartProps): ReactNode {
  useData(draft, ['catalog']);
  const { catalog } = draft.data;
  const choose = () =>
    G.moduleMgr.navigate('CircleCatalogSelect', {
      param: { catalogs, sort: catalog, callback: (chosen: Catalog) => draft.setData({ catalog: chosen }) },
    });
  const name = catalog?.name ?? catalogs.find(({ catalogId }) => isSame(catalogId, catalog?.catalogId))?.name;
  return (
    <Section title={G.LANG.circle_catalog}>
      <ButtonShell style={[FIELD, { justifyContent: 'space-between' }]} onPress={choose}>
        <Text style={{ fontSize: du(28), color: name ? GREY_900 : GREY_550 }}>
          {name ?? G.LANG.circle_catalog_select}
        </Text>
        <Icon source="common_next" size={du(26)} color={GREY_400} />
      </ButtonShell>
    </Section>
  );
}

function Introduction({ draft }: PartProps): ReactNode {
  useData(draft, ['title']);
  const { title = '' } = draft.data;
  return (
    <Section title={G.LANG.circle_short_desc} isOptional>
      <TextInput
        multiline
        {...GROWING}
        value={title}
        aria-label={G.LANG.circle_short_desc}
        placeholder={G.LANG.circle_short_desc_placeholder}
        maxLength={LONGEST.title}
        onChangeText={(text) => draft.setData({ title: text })}
        onBlur={() => void checkTitle(draft)}
        style={WORDS}
      />
      <Text style={[HINT, { textAlign: 'right' }]}>{`${title.length}/${LONGEST.title}`}</Text>
    </Section>
  );
}

export const FIELDS: Readonly<Record<Part, (props: PartProps) => ReactNode>> = {
  name: Names,
  logo: Logo,
  catalog: CatalogRow,
  title: Introduction,
};

/** Beside the field, as inside it would read like a value. */
const LANGUAGE = { width: du(180), fontSize: du(28), color: GREY_900 } as const;
const FIELD = {
  ...row,
  minHeight: du(92),
  borderRadius: du(20),
  paddingHorizontal: du(24),
  backgroundColor: LILAC_BACKGROUND,
} as const;
const INPUT = {
  flex: 1,
  height: du(92),
  padding: 0,
  fontSize: du(28),
  color: GREY_900,
  outlineWidth: 0,
} as const;
const FAULT = { fontSize: du(24), color: RED, marginTop: du(10) };
const WORDS = {
  minHeight: du(200),
  borderRadius: du(20),
  padding: du(24),
  fontSize: du(28),
  lineHeight: du(42),
  color: GREY_900,
  textAlignVertical: 'top',
  backgroundColor: LILAC_BACKGROUND,
  outlineWidth: 0,
} as const;
