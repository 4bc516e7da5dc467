import type { ReactNode } from 'react';
import { closenessFallsAt } from '../../data/config/intimacy';
import { G, ke } from '../../framework';
import { type Dlg, ScrollView, Text, useHear, View } from '../../framework/rx';
import { Button, du } from '../../ui';
import { GREY_550, GREY_900 } from '../../ui/colours';
import { DarkBars } from '../../ui/device/DarkPage';
import { openDialog } from '../../ui/panels';

type Key = `intimacy_description_relationship_${number}`;
type Item = readonly [text: number, numbers?: object];

/** [title, items], as suffixes of the names of their texts. */
const sections = (): readonly (readonly [title: number, items: readonly Item[]])[] => [
  [1, [[2], [3], [4, { num: closenessFallsAt(), intimacy_num: 50 }], [5, { num: 1, frequency_num: 1 }]]],
  [6, [[7, { num: 520, intimacy_num: 520 }], [8], [9], [10, { num: 520, intimacy_num: 520 }]]],
  [11, [[12], [G.appInfo.isCN ? 13 : 17], [14], [16]]],
];
const textOf = ([end, numbers = {}]: Item): string =>
  ke.STR.placeholder(
    (G.LANG as Record<Key, string>)[`intimacy_description_relationship_${end}`] ?? '',
    numbers as Record<string, string>,
  );

/** Explains relations between users and their benefits. */
function Explanation({ panel }: { panel: Dlg }): ReactNode {
  const close = () => panel.close();
  useHear({ LOGIN_EXPIRE: close });
  return (
    <View role="dialog" style={CARD}>
      <Text style={TITLE}>{G.LANG.intimacy_description_relationship}</Text>
      <ScrollView style={{ flex: 1 }}>
        {sections().map(([title, items]) => (
          <View key={title} style={{ gap: du(8), marginBottom: du(28) }}>
            <Text style={HEADING}>{textOf([title])}</Text>
            {items.map((item) => (
              <View key={item[0]} style={{ flexDirection: 'row', gap: du(14) }}>
                <View style={DOT} />
                <Text style={WORDS}>{textOf(item)}</Text>
              </View>
            ))}
          </View>
        ))}
      </ScrollView>
      <Button
        title={G.LANG.i_know}
        look="answer"
        style={{ alignSelf: 'center', width: du(510), height: du(92) }}
        onPress={close}
      />
    </View>
  );
}
const CARD = {
  width: du(590),
  height: du(1008),
  maxHeight: '86%',
  gap: du(28),
  paddingTop: du(50),
  paddingBottom: du(36),
  paddingHorizontal: du(40),
  borderRadius: du(32),
  backgroundColor: '#FFF',
} as const;
const TITLE = { fontSize: du(36), fontWeight: '600', color: GREY_900, textAlign: 'center' } as const;
const HEADING = { fontSize: du(28), lineHeight: du(44), fontWeight: '600', color: GREY_900 } as const;
const WORDS = { flex: 1, fontSize: du(25), lineHeight: du(40), color: GREY_550 } as const;
const DOT = {
  width: du(8),
  height: du(8),
  marginTop: du(16),
  borderRadius: du(4),
  backgroundColor: GREY_550,
} as const;

export const RelationshipDialog = Object.assign(Explanation, {
  show(props: object = {}): Dlg {
    return openDialog(Explanation, props, { bgColor: 'rgba(0,0,0,.46)', Before: DarkBars });
  },
});
