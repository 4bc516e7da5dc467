import { type ReactNode, useEffect, useState } from 'react';
import { G, ke } from '../../../framework';
import { Image, Text, TextInput, useData, View } from '../../../framework/rx';
import { obtainCatalogAllList, obtainLangList } from '../../../model/rest/services';
import { CacheImage, CBtnShell, CSvg, transformSize as du, LABELS } from '../../../ui';
import { GREY, HAZE, INK, MUTED, PALE, VIOLET } from '../../../ui/colours';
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

interface Language {
  key: string;
  name: string;
}
interface Lists {
  languages: readonly Language[];
  catalogs: readonly Catalog[];
}

/** What there is to choose from; a list that doesn't come stays empty. */
export function useLists(): Lists {
  const [lists, setLists] = useState<Lists>({ languages: [], catalogs: [] });
  useEffect(() => {
    const take = (part: Partial<Lists>) => setLists((known) => ({ ...known, ...part }));
    obtainLangList<Language[] | undefined>().then(
      (languages) => take({ languages: languages ?? [] }),
      () => {},
    );
    obtainCatalogAllList<Catalog[] | undefined>().then(
      (catalogs) => take({ catalogs: catalogs ?? [] }),
      () => {},
    );
  }, []);
  return lists;
}

interface SectionProps {
  title: string;
  hint?: string;
  isOptional?: boolean;
  children: ReactNode;
}
const Section = ({ title, hint, isOptional, children }: SectionProps): ReactNode => (
  <View style={SECTION}>
    <Text style={{ fontSize: du(32), fontWeight: '700', color: INK }}>
      {title}
      {!isOptional && <Text style={{ color: '#F5666E' }}> *</Text>}
    </Text>
    {!!hint && <Text style={HINT}>{hint}</Text>}
    {children}
  </View>
);

interface PartProps {
  draft: CircleDraft;
  lists: Lists;
}

const faultText = (fault: NameFault): string => {
  if (fault === 'used') return G.LANG.circle_name_used;
  if (fault === 'rude') return G.LANG.sensitive_word;
  return ke.STR.placeholder(G.LANG.max_circle_name_length_tips, { num: LONGEST.name });
};

function Names({ draft, lists }: PartProps): ReactNode {
  useData(draft, ['names']);
  const { names = [] } = draft.data;
  const choose = () =>
    G.moduleMgr.navigate('CircleLangSelect', {
      param: {
        lang: lists.languages,
        sort: names.map(({ language }) => language),
        callback: (language: Language) => addName(draft, language),
      },
    });
  return (
    <Section title={G.LANG.circle_name} hint={G.LANG.circle_example}>
      {names.map(({ language, langName = G.LANG.zh, name, fault }, index) => (
        <View key={language}>
          <View style={FIELD}>
            <Text numberOfLines={1} style={{ width: du(160), fontSize: du(26), color: MUTED }}>
              {langName}
            </Text>
            <TextInput
              value={name}
              aria-label={`${G.LANG.circle_name} ${langName}`}
              placeholder={G.LANG.please_input_circle_name}
              placeholderTextColor={PALE}
              maxLength={LONGEST.typed}
              onChangeText={(text) => typeName(draft, index, text)}
              onBlur={() => void checkName(draft, index)}
              style={INPUT}
            />
            {!!name && (
              <CBtnShell aria-label={LABELS.remove} hitSlop={du(16)} onPress={() => removeName(draft, index)}>
                <CSvg source="common_close_grey" size={du(32)} />
              </CBtnShell>
            )}
          </View>
          {fault && (
            <Text role="alert" style={FAULT}>
              {faultText(fault)}
            </Text>
          )}
        </View>
      ))}
      {!G.appInfo.isCN && (
        <CBtnShell hitSlop={du(12)} style={{ alignSelf: 'flex-start' }} onPress={choose}>
          <Text style={{ fontSize: du(28), color: VIOLET }}>{`+ ${G.LANG.add_lang}`}</Text>
        </CBtnShell>
      )}
    </Section>
  );
}

const LARGEST_LOGO = 5 * 1024 * 1024;
const WRONG_FORMAT = 4142;

const tellFailure = ({ data }: { data?: unknown } = {}): void => {
  try {
    const { msg } = JSON.parse(String(data)) as { msg?: { code?: number } };
    if (msg?.code === WRONG_FORMAT) ke.MSG.show(WRONG_FORMAT);
  } catch {
    // The upload has told the user already.
  }
};
function chooseLogo(draft: CircleDraft): void {
  G.ImagePickerUtil.openCropPicker((error, [picture] = []) => {
    if (error || !picture) return;
    if ((picture.size ?? 0) > LARGEST_LOGO) {
      return void G.Tools.KeMsg(ke.STR.placeholder(G.LANG.image_size_more_than_5m, { size: '5M' }));
    }
    G.ImagePickerUtil._uploadImage(picture, G.UPLOAD.ENUM_SCENE.Circle_Cover, true).then(
      (icon) => icon && draft.setData({ icon }),
      tellFailure,
    );
  });
}
function Logo({ draft }: PartProps): ReactNode {
  useData(draft, ['icon']);
  const { icon } = draft.data;
  return (
    <Section title={G.LANG.circle_logo} hint={G.LANG.circle_logo_desc}>
      {icon ? (
        <View style={{ alignSelf: 'flex-start' }}>
          <CacheImage source={{ uri: icon }} resizeMode="cover" style={[TILE, { overflow: 'hidden' }]} />
          <CBtnShell aria-label={LABELS.remove} style={REMOVE} onPress={() => draft.setData({ icon: '' })}>
            <CSvg source="common_close" size={du(18)} color="#FFF" />
          </CBtnShell>
        </View>
      ) : (
        <CBtnShell aria-label={G.LANG.add_image} style={TILE} onPress={() => chooseLogo(draft)}>
          <Image source="icon_camera" style={{ width: du(56), height: du(56) }} />
          <Text style={{ fontSize: du(23), color: GREY }}>{G.LANG.add_image}</Text>
        </CBtnShell>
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
  const name = catalog?.name ?? catalogs.find(({ catalogId }) => catalogId === catalog?.catalogId)?.name;
  return (
    <Section title={G.LANG.circle_catalog}>
      <CBtnShell style={[FIELD, { justifyContent: 'space-between' }]} onPress={choose}>
        <Text style={{ fontSize: du(28), color: name ? INK : GREY }}>{name ?? G.LANG.circle_catalog_select}</Text>
        <CSvg source="common_next" size={du(26)} color="#B0B0C0" />
      </CBtnShell>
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
        value={title}
        aria-label={G.LANG.circle_short_desc}
        placeholder={G.LANG.circle_short_desc_placeholder}
        placeholderTextColor={PALE}
        maxLength={LONGEST.title}
        onChangeText={(text) => draft.setData({ title: text, isTitleRude: false })}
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

const SECTION = { gap: du(20), paddingVertical: du(32), borderBottomWidth: 0.5, borderBottomColor: '#E6E6EE' } as const;
const HINT = { fontSize: du(24), lineHeight: du(34), color: GREY } as const;
const FIELD = {
  flexDirection: 'row',
  alignItems: 'center',
  minHeight: du(92),
  borderRadius: du(20),
  paddingHorizontal: du(24),
  backgroundColor: HAZE,
} as const;
const INPUT = {
  flex: 1,
  height: du(92),
  padding: 0,
  fontSize: du(28),
  color: INK,
  outlineStyle: 'none',
} as object;
const FAULT = { fontSize: du(24), color: '#F5666E', marginTop: du(10) };
const TILE = {
  width: du(190),
  height: du(190),
  borderRadius: du(28),
  gap: du(10),
  alignItems: 'center',
  justifyContent: 'center',
  backgroundColor: HAZE,
} as const;
const REMOVE = {
  position: 'absolute',
  top: du(-12),
  right: du(-12),
  width: du(40),
  height: du(40),
  borderRadius: du(20),
  alignItems: 'center',
  justifyContent: 'center',
  backgroundColor: 'rgba(40,36,70,0.7)',
} as const;
const WORDS = {
  minHeight: du(200),
  borderRadius: du(20),
  padding: du(24),
  fontSize: du(28),
  lineHeight: du(42),
  color: INK,
  textAlignVertical: 'top',
  backgroundColor: HAZE,
  outlineStyle: 'none',
} as object;
