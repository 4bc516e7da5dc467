/*
 * Draws the top of the party ranking pages: the tinted ground, the tabs or a title, and the
 * buttons that choose the period. The parts share one `PartyOper` emitter, from which they read
 * the open tab and period; a press only calls a handler, and the caller must write the new index
 * back into the emitter. PartyHeader keeps a second, small emitter for the tab highlight and
 * copies the changes of `tapIndex` into it. With `isHistoryList` set, a title and the past periods
 * replace the tabs.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { G } from '../../../framework';
import { Image, LinearGradient, Text, useData, View } from '../../../framework/rx';
import { ButtonShell, createEmitter, du } from '../../../ui';
import { full } from '../../../ui/layout';
import { TopBar } from '../widgets/TopBar';
import { openRules, PARTY_TABS, type PartyOper, tabAt } from './lists';

export interface Handlers {
  onPress_TapBtn: (index: number) => void;
  /**
   * 0 is the day and 1 the week, the order of `now` and `before` in PARTY_TABS.
   */
  onPress_TypeBtn: (index: number) => void;
  onPress_BackBtn: () => void;
  onPress_HistoryBtn: () => void;
}
type OperProps = { rankListOperCtrl: PartyOper };

export function PartyGround({ rankListOperCtrl: oper }: OperProps): ReactNode {
  useData(oper, ['tapIndex']);
  // `tabAt` falls back to the first tab if the index is unset or out of range, so there is a tint
  // to unpack. The gradient below appends an alpha of 00 to it: '#AE74F1' becomes '#AE74F100', the
  // same colour fully transparent. A tint must therefore be a hex colour of six digits.
  const { tint, ground } = tabAt(oper.data.tapIndex);
  return (
    <View style={['CRankingPartyList_Background', { backgroundColor: tint }]}>
      <View style={SKY}>
        <Image source={ground} resizeMode="cover" style={full} />
        <LinearGradient colors={[`${tint}00`, tint]} angle={180} style={FADE} />
      </View>
    </View>
  );
}

/** As high as the picture on any screen, so that its lights stay clear of the words. */
const SKY = { width: '100%', height: du(980) } as const;
/** Hides the lower edge of the picture. */
const FADE = { position: 'absolute', top: '50%', width: '100%', height: '50%' } as const;

interface PeriodButtonProps extends OperProps {
  typeIndex: number;
  btnTitle: string;
  onPress_TypeBtn: (index: number) => void;
}
export function PeriodButton({ typeIndex, btnTitle, ...props }: PeriodButtonProps): ReactNode {
  const { rankListOperCtrl: oper, onPress_TypeBtn } = props;
  // The tab matters here too, because the words of the selected period take its colour: going from
  // tab 0 to tab 1 turns them from '#AC4CCE' to '#F48C11'.
  useData(oper, ['tapIndex', 'typeIndex']);
  const isOn = oper.data.typeIndex === typeIndex;
  return (
    <ButtonShell
      role="tab"
      aria-selected={isOn}
      style={['CType_Btn_Root', isOn ? 'CType_Btn_Select' : 'CType_Btn_Normal']}
      onPress={() => onPress_TypeBtn(typeIndex)}
    >
      <Text style={['CType_Text_Root', isOn ? { color: tabAt(oper.data.tapIndex).colour } : 'CType_Text_Normal']}>
        {btnTitle}
      </Text>
    </ButtonShell>
  );
}
interface PastListsButtonProps {
  btnTitle: string;
  onPress_HistoryBtn: () => void;
}
export const PastListsButton = ({ btnTitle, onPress_HistoryBtn }: PastListsButtonProps): ReactNode => (
  <ButtonShell style="CHistoryBtn_Root" onPress={onPress_HistoryBtn}>
    <Text style="CHistoryBtn_Text">{btnTitle}</Text>
  </ButtonShell>
);

/** The periods of the current rankings, and the button for past ones. */
export const CurrentPeriods = (props: OperProps & Omit<Handlers, 'onPress_TapBtn' | 'onPress_BackBtn'>) => (
  <View style="CRankingPartyList_Type_Root">
    <View role="tablist" style={{ flexDirection: 'row', gap: du(20) }}>
      <PeriodButton typeIndex={0} btnTitle={G.LANG.gift_star_day} {...props} />
      <PeriodButton typeIndex={1} btnTitle={G.LANG.talent_dateType_weak} {...props} />
    </View>
    <PastListsButton btnTitle={G.LANG.historical_list} {...props} />
  </View>
);
/** The periods of the past rankings. */
export const PastPeriods = (props: OperProps & Pick<Handlers, 'onPress_TypeBtn'>): ReactNode => (
  <View role="tablist" style="CRankingPartyList_Type_Root">
    <PeriodButton typeIndex={0} btnTitle={G.LANG.yesterday_list} {...props} />
    <PeriodButton typeIndex={1} btnTitle={G.LANG.last_week_list} {...props} />
  </View>
);

export const PastTitle = ({ title }: { title: string }): ReactNode => (
  <View style="CHistoryList_Root">
    <Text role="heading" numberOfLines={2} style="CHistoryList_Title">
      {title}
    </Text>
  </View>
);

/**
 * Reads the emitter while drawing but does not subscribe with `useData`. A change of tab reaches
 * the highlight through `tabs`, and the period buttons listen for themselves.
 */
export function PartyHeader({ rankListOperCtrl: oper, ...handlers }: OperProps & Handlers): ReactNode {
  const { tapIndex = 0, isHistoryList = false } = oper.data;
  // The function form creates the emitter on the first draw only; a new one on a later draw would
  // cut the tab bar off from the updates below.
  const [tabs] = useState(() => createEmitter({ selectTapIndex: tapIndex }));
  useEffect(() => {
    // Swiping between lists also changes the highlighted tab.
    const follow = (index: number) => void tabs.setData({ selectTapIndex: index });
    oper.on('tapIndex', follow);
    // Must be given the same function as `on`, which is why `follow` is declared inside the
    // effect.
    return () => oper.off('tapIndex', follow);
  }, [oper, tabs]);
  const bar = {
    onPress_GoBack: handlers.onPress_BackBtn,
    // The tab is read from the emitter at the time of the press. On tab 2 this opens the rules
    // 'popularityrank' and reports the visit as coming from ORIGINS[2 + 4], '人气榜'.
    onPress_Help: () => openRules(oper, isHistoryList),
  };
  if (isHistoryList) {
    return (
      <>
        <TopBar {...bar} centerChildren={<PastTitle title={G.LANG[tabAt(tapIndex).past]} />} />
        <PastPeriods rankListOperCtrl={oper} onPress_TypeBtn={handlers.onPress_TypeBtn} />
      </>
    );
  }
  return (
    <>
      <TopBar
        {...bar}
        tapBtnArr={PARTY_TABS.map(({ title }) => G.LANG[title])}
        headerTapOperCtrl={tabs}
        onPressFunction={handlers.onPress_TapBtn}
      />
      <CurrentPeriods rankListOperCtrl={oper} {...handlers} />
    </>
  );
}
