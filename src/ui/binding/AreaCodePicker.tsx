import { type ReactNode, useMemo, useState } from 'react';
import { worded } from '../../data';
import type { Country } from '../../data/locale/countries';
import { G, ke } from '../../framework';
import { type Dlg, du, Text, useData, View } from '../../framework/rx';
import type { TextFieldProxy } from '..';
import { IconButton } from '../buttons/icons';
import { ButtonShell } from '../buttons/press';
import { BACKGROUND, GREY_550, GREY_800, GREY_900, VIOLET_TEXT } from '../colours';
import { getBottomSpace } from '../device/insets';
import { TextField } from '../inputs/TextField';
import { LongList } from '../lists/LongList';
import { openDialog } from '../panels';
import { findCountries, type NamedCountry, rowsOf } from './areaCodes';

interface AreaCodePickerProps {
  /** Called with the code, without "+". */
  onPress_choosed: (areaCode: string) => void;
}

/** Selects the country code of a phone number. */
export function AreaCodePicker({ panel, onPress_choosed }: AreaCodePickerProps & { panel: Dlg }): ReactNode {
  const [search] = useState<TextFieldProxy>(() => new ke.EmitterProxy());
  const [all] = useState(() => G.countryCode.getCL());
  useData(search, ['value']);
  const text = search.data.value ?? '';
  const rows = useMemo(() => rowsOf(findCountries(all, text)), [all, text]);
  const choose = ({ areaCode = '' }: Country) => {
    panel.close();
    onPress_choosed(areaCode.replace('+', ''));
  };
  return (
    <View style={PANEL}>
      <View style={HEAD}>
        <Text role="heading" style={TITLE}>
          {worded('选择国家/地区')}
        </Text>
        <IconButton
          accessibilityLabel={G.LANG.cancel}
          ico="close_black"
          icoStyle={ICON}
          onPress={() => panel.close()}
        />
      </View>
      <View style={SEARCH}>
        <TextField
          proxy={search}
          placeholder={G.LANG.party_ktv_search}
          inputStyle="CLoginPhoneChangePsw-font-size-30-1"
          style={{ flex: 1, borderBottomWidth: 0 }}
        />
      </View>
      <LongList
        data={rows}
        estimatedItemSize={ROW_HEIGHT}
        keyExtractor={({ country }, at) => `${country.code}${country.key}${at && ''}`}
        getItemLayout={(_rows, index) => ({ length: ROW_HEIGHT, offset: ROW_HEIGHT * index, index })}
        initialNumToRender={16}
        contentContainerStyle={{ paddingBottom: getBottomSpace() + du(40) }}
        ListEmptyComponent={<Text style={NOTHING}>{worded('查找不到国家代码')}</Text>}
        renderItem={({ item }) => <CountryRow {...item} onPress={() => choose(item.country)} />}
      />
    </View>
  );
}
AreaCodePicker.show = (props: AreaCodePickerProps): Dlg => {
  return openDialog(AreaCodePicker, props, { bgColor: 'rgba(0,0,0,0.46)' });
};

const CountryRow = ({ country, letter, text, onPress }: NamedCountry & { onPress: () => void }): ReactNode => (
  <ButtonShell style={ROW} onPress={onPress}>
    <Text style={LETTER}>{letter}</Text>
    <Text numberOfLines={1} style={NAME}>
      {text}
    </Text>
    <Text style={CODE}>{country.areaCode}</Text>
  </ButtonShell>
);

const ROW_HEIGHT = du(96);
const PANEL = {
  position: 'absolute',
  left: 0,
  right: 0,
  bottom: 0,
  height: '88%',
  borderTopLeftRadius: du(36),
  borderTopRightRadius: du(36),
  backgroundColor: '#FFF',
  overflow: 'hidden',
} as const;
const HEAD = {
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'space-between',
  height: du(110),
  paddingLeft: du(40),
  paddingRight: du(20),
} as const;
const TITLE = { fontSize: du(34), fontWeight: '600', color: GREY_900 } as const;
const ICON = { width: du(32), height: du(32) };
const SEARCH = {
  flexDirection: 'row',
  alignItems: 'center',
  height: du(80),
  marginHorizontal: du(40),
  marginBottom: du(12),
  paddingHorizontal: du(16),
  borderRadius: du(40),
  backgroundColor: BACKGROUND,
} as const;
const ROW = { flexDirection: 'row', alignItems: 'center', height: ROW_HEIGHT, paddingHorizontal: du(40) } as const;
const LETTER = { width: du(48), fontSize: du(26), color: VIOLET_TEXT, fontWeight: '600' } as const;
const NAME = { flex: 1, fontSize: du(30), color: GREY_800 };
const CODE = { fontSize: du(30), color: GREY_550 };
const NOTHING = { marginTop: du(120), fontSize: du(28), color: GREY_550, textAlign: 'center' } as const;
