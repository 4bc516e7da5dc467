import { type ReactNode, useEffect, useState } from 'react';
import { G } from '../../../framework';
import { type StyleInput, Text, View } from '../../../framework/rx';
import { ButtonShell, du } from '../../../ui';
import { GREY_550, GREY_900, LILAC_BACKGROUND } from '../../../ui/colours';
import { LINK } from '../text/PostRichText';
import { CommentSortType } from './comments';

interface SwitchProps {
  count?: number;
  onSortChange: (sort: CommentSortType) => void;
  /** Returns from a single comment to all of them. */
  refresh?: () => void;
  isNeedScroll?: boolean;
  style?: StyleInput;
}
const SORTS = [
  [CommentSortType.RECOMMEND, 'recommend'],
  [CommentSortType.NEWEST, 'newest'],
] as const;

/** The number of comments, and the switch for their order. */
export function CommentSortSwitch({ count = 0, onSortChange, refresh, isNeedScroll, style }: SwitchProps): ReactNode {
  const [sort, setSort] = useState(CommentSortType.RECOMMEND);
  const [isOne, setOne] = useState(!!isNeedScroll);
  useEffect(() => {
    if (isNeedScroll) setOne(true);
  }, [isNeedScroll]);
  return (
    <View style={style}>
      <View style={ROW}>
        <Text role="heading" style={{ fontSize: du(30), fontWeight: 'bold', color: GREY_900 }}>
          {G.LANG.comment}
        </Text>
        <Text style={{ flex: 1, fontSize: du(26), color: GREY_550 }}>{G.convertNum(count)}</Text>
        <View role="radiogroup" style={TAGS}>
          {SORTS.map(([value, title]) => {
            const isOn = value === sort;
            return (
              <ButtonShell
                key={value}
                role="radio"
                aria-checked={isOn}
                style={[TAG, isOn && { backgroundColor: '#FFF' }]}
                onPress={() => {
                  setSort(value);
                  onSortChange(value);
                }}
              >
                <Text style={[{ fontSize: du(23), color: GREY_550 }, isOn && ON]}>{G.LANG[title]}</Text>
              </ButtonShell>
            );
          })}
        </View>
      </View>
      {isOne && (
        <ButtonShell
          style={{ paddingHorizontal: du(32), paddingBottom: du(16) }}
          onPress={() => {
            setOne(false);
            refresh?.();
          }}
        >
          <Text style={[LINK, { fontSize: du(26) }]}>{G.LANG.see_all_reviews}</Text>
        </ButtonShell>
      )}
    </View>
  );
}
const ROW = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(12),
  height: du(92),
  paddingHorizontal: du(32),
} as const;
const TAGS = { flexDirection: 'row', padding: du(4), borderRadius: du(28), backgroundColor: LILAC_BACKGROUND } as const;
const TAG = { height: du(46), paddingHorizontal: du(20), borderRadius: du(23), justifyContent: 'center' } as const;
const ON = { color: GREY_900, fontWeight: 'bold' } as const;
