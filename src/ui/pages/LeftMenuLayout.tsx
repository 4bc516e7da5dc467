/*
 * Keeps the position of the chosen entry as its only state and draws both columns from it. A press
 * stores the entry's position; the next render marks that entry and hands it to `renderRight`. The
 * caller isn't told of the choice.
 */
import { type ReactNode, useState } from 'react';
import { ScrollView, Text, View } from '../../framework/rx';
import { ButtonShell } from '../buttons/press';
import { GREY_550, LILAC_BACKGROUND, PURPLE, VIOLET_TEXT } from '../colours';
import { du } from '../design';
import { row } from '../layout';

interface LeftMenuProps<Entry> {
  data: readonly Entry[];
  convertMenuTitle: (entry: Entry) => string;
  renderRight: (entry: Entry) => ReactNode;
  initIndex?: number;
}

/** A menu on the left, with the content of the selected entry on the right. */
export function LeftMenuLayout<Entry>({
  data,
  convertMenuTitle,
  renderRight,
  initIndex = 0,
}: LeftMenuProps<Entry>): ReactNode {
  // `initIndex` counts only at the first render. When `data` changes later, the position stays and
  // may mean another entry.
  const [index, setIndex] = useState(initIndex);
  // Undefined if `data` is empty or shorter than the position; the right side then stays empty.
  const current = data[index];
  return (
    <View style={{ flex: 1, flexDirection: 'row' }}>
      <ScrollView role="tablist" style={MENU} showsVerticalScrollIndicator={false}>
        {data.map((entry, at) => {
          // Also serves as the key, so no two entries may share a title.
          const title = convertMenuTitle(entry);
          const isOn = at === index;
          return (
            <ButtonShell key={title} role="tab" aria-selected={isOn} style={ENTRY} onPress={() => setIndex(at)}>
              <View style={[MARK, isOn && { backgroundColor: PURPLE }]} />
              <Text numberOfLines={2} style={[WORD, isOn && { color: VIOLET_TEXT, fontWeight: 'bold' }]}>
                {title}
              </Text>
            </ButtonShell>
          );
        })}
      </ScrollView>
      <View style={CONTENT}>{current && renderRight(current)}</View>
    </View>
  );
}
const MENU = { width: du(176), flexGrow: 0, backgroundColor: LILAC_BACKGROUND } as const;
/** The menu has no edge of its own, so a card may begin closer to it than to the screen's. */
const CONTENT = { flex: 1, marginLeft: du(-24) } as const;
const ENTRY = { ...row, gap: du(14), minHeight: du(108) } as const;
/**
 * Entries that aren't selected keep it without a colour, so titles don't shift.
 */
const MARK = { width: du(8), height: du(46), borderRadius: du(4) };
const WORD = { flex: 1, fontSize: du(26), color: GREY_550 } as const;
