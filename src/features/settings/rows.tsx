import type { ReactNode } from 'react';
import { Switch } from 'react-native';
import { Image, Text, View } from '../../framework/rx';
import { CSvg, transformSize as du, KeComps, NavHeader } from '../../ui';
import { GREY, GROUND, LILAC } from '../../ui/colours';

const { KeList, KePage } = KeComps;

interface PageProps {
  title: string;
  navigation: { goBack(): void };
  children?: ReactNode;
}
/** Every page of the settings: a title, and what it is about below. */
export const SettingsPage = ({ title, navigation, children }: PageProps): ReactNode => (
  <KePage style={{ backgroundColor: GROUND }}>
    <NavHeader navigation={navigation} center={title} titleStyle={{ fontWeight: 'bold' }} />
    {children}
  </KePage>
);

export const Gap = (): ReactNode => <View style={{ height: 10 }} />;
const Arrow = (): ReactNode => <CSvg source="common_next" size={du(28)} color="#C8C8D4" />;

export interface RowProps {
  label: string;
  value?: ReactNode;
  note?: string;
  onPress?: () => void;
  right?: ReactNode;
}
export const Row = ({ label, value, note, onPress, right = <Arrow /> }: RowProps): ReactNode => (
  <KeList
    content={label}
    subCont={note}
    contentStyle={{ backgroundColor: '#FFF' }}
    onPress={onPress}
    rightIcon={
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: du(12) }}>
        {typeof value === 'string' ? (
          <Text numberOfLines={1} style={{ fontSize: du(26), color: GREY, maxWidth: du(360) }}>
            {value}
          </Text>
        ) : (
          value
        )}
        {right}
      </View>
    }
  />
);

interface SwitchRowProps {
  label: string;
  isOn: boolean;
  onChange: () => void;
}
export const SwitchRow = ({ label, isOn, onChange }: SwitchRowProps): ReactNode => (
  <Row
    label={label}
    right={
      <Switch
        aria-label={label}
        value={isOn}
        trackColor={{ true: LILAC, false: '#E3E3EC' }}
        thumbColor="#FFF"
        // The browser's toolkit has a colour of its own for this state.
        {...({ activeThumbColor: '#FFF' } as object)}
        onValueChange={onChange}
      />
    }
  />
);

interface ChoiceRowProps {
  label: string;
  note?: string;
  isChosen: boolean;
  onPress: () => void;
}
export const ChoiceRow = ({ isChosen, ...row }: ChoiceRowProps): ReactNode => (
  <Row
    {...row}
    right={
      <Image
        source={isChosen ? 'img_icon_choose' : 'img_icon_unchoose'}
        resizeMode="contain"
        style={{ width: du(36), height: du(36) }}
      />
    }
  />
);
