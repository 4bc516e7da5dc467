import type { ReactNode } from 'react';
import { du, Image, Text, View } from '../../framework/rx';
import { GREY_550 } from '../colours';
import { NavHeader } from '../headers/slotHeaders';
import { Toggle } from '../inputs/Toggle';
import { Icon } from '../pictures/Icon';
import { KeComps } from '.';
import { PaleGround, paleBelowHeader } from './PaleGround';
import { SoftEdge } from './SoftEdge';

export { Group } from '../lists/Card';

const { KeList, KePage } = KeComps;

interface PageProps {
  title: string;
  navigation: { goBack(): void };
  children?: ReactNode;
}
/** The layout of all settings pages. */
export const SettingsPage = ({ title, navigation, children }: PageProps): ReactNode => (
  <KePage>
    <PaleGround />
    <NavHeader navigation={navigation} center={title} bgColor="transparent" />
    <View style={{ flex: 1 }}>
      {children}
      <SoftEdge ground={paleBelowHeader()} />
    </View>
  </KePage>
);

export const Gap = (): ReactNode => <View style={{ height: 10 }} />;
const Arrow = (): ReactNode => <Icon source="common_next" size={du(28)} color="#C8C8D4" />;

export interface RowProps {
  label: string;
  /** A picture before the label. */
  sign?: string;
  value?: ReactNode;
  note?: string;
  onPress?: () => void;
  right?: ReactNode;
  /** For rows of which one can be chosen. */
  isChosen?: boolean;
}
export const Row = ({ label, sign, value, note, isChosen, onPress, right = <Arrow /> }: RowProps): ReactNode => (
  <KeList
    content={label}
    leftIcon={sign && <Image source={sign} style={SIGN} />}
    subCont={note}
    contentStyle={{ backgroundColor: '#FFF' }}
    isChosen={isChosen}
    onPress={onPress}
    // However long the value is, the label has enough room.
    midStyle={{ minWidth: du(220) }}
    rightStyle={{ flexShrink: 1 }}
    rightIcon={
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: du(12) }}>
        {typeof value === 'string' ? (
          <Text numberOfLines={1} style={{ fontSize: du(26), color: GREY_550, maxWidth: du(360) }}>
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

const SIGN = { width: du(46), height: du(46) };

interface SwitchRowProps {
  label: string;
  isOn: boolean;
  onChange: () => void;
}
export const SwitchRow = ({ label, ...toggle }: SwitchRowProps): ReactNode => (
  <Row label={label} right={<Toggle label={label} {...toggle} />} />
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
    isChosen={isChosen}
    right={
      <Image
        source={isChosen ? 'img_icon_choose' : 'img_icon_unchoose'}
        resizeMode="contain"
        style={{ width: du(36), height: du(36) }}
      />
    }
  />
);
