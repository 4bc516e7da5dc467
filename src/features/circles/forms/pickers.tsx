import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { FlatList, Text } from '../../../framework/rx';
import { ButtonShell, du, NavHeader, Page } from '../../../ui';
import { LILAC } from '../../../ui/colours';

interface PickerProps<Row> {
  title: string;
  rows: readonly Row[];
  keyOf: (row: Row) => string;
  nameOf: (row: Row) => string;
  isChosen: (row: Row) => boolean;
  /** Options that are already selected are disabled. */
  isOnce?: boolean;
  callback: (row: Row) => void;
}
/** A list of options; a press selects one and goes back. */
export const Picker = <Row,>({
  title,
  rows,
  keyOf,
  nameOf,
  isChosen,
  isOnce,
  callback,
}: PickerProps<Row>): ReactNode => (
  <Page style={{ backgroundColor: '#FFF' }}>
    <NavHeader navigation={G.moduleMgr} center={title} />
    <FlatList
      data={rows}
      keyExtractor={keyOf}
      renderItem={({ item }) => {
        const isOn = isChosen(item);
        return (
          <ButtonShell
            role="radio"
            aria-checked={isOn}
            disabled={isOn && isOnce}
            style={ROW}
            onPress={() => {
              callback(item);
              G.moduleMgr.goBack();
            }}
          >
            <Text numberOfLines={2} style={{ fontSize: du(30), color: isOn ? LILAC : '#555' }}>
              {nameOf(item)}
            </Text>
          </ButtonShell>
        );
      }}
    />
  </Page>
);
const ROW = {
  minHeight: du(100),
  justifyContent: 'center',
  marginHorizontal: du(30),
  borderBottomWidth: 0.5,
  borderBottomColor: '#E6E6EE',
} as const;
