import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { ScrollView, Text } from '../../../framework/rx';
import { ButtonShell, Card, du, getBottomSpace, NavHeader, Page } from '../../../ui';
import { GREY_700, LILAC_BACKGROUND, VIOLET_TEXT } from '../../../ui/colours';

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
  <Page style={{ backgroundColor: LILAC_BACKGROUND }}>
    <NavHeader navigation={G.moduleMgr} center={title} />
    <ScrollView contentContainerStyle={{ paddingBottom: getBottomSpace() }}>
      <Card wordsFrom={24}>
        {rows.map((row) => {
          const isOn = isChosen(row);
          return (
            <ButtonShell
              key={keyOf(row)}
              role="radio"
              aria-checked={isOn}
              disabled={isOn && isOnce}
              style={ROW}
              onPress={() => {
                callback(row);
                G.moduleMgr.goBack();
              }}
            >
              <Text numberOfLines={2} style={{ fontSize: du(30), color: isOn ? VIOLET_TEXT : GREY_700 }}>
                {nameOf(row)}
              </Text>
            </ButtonShell>
          );
        })}
      </Card>
    </ScrollView>
  </Page>
);
const ROW = {
  minHeight: du(100),
  justifyContent: 'center',
  paddingHorizontal: du(24),
} as const;
