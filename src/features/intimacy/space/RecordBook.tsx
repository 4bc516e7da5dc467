import dayjs from 'dayjs';
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { G } from '../../../framework';
import { type Dlg, ImageBackground, ScrollView, Text, useHear, useNativeDriver, View } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model';
import { ButtonShell, du, Icon, LABELS } from '../../../ui';
import { VIOLET } from '../../../ui/colours';
import { DarkBars } from '../../../ui/device/DarkPage';
import { row } from '../../../ui/layout';
import { openDialog } from '../../../ui/panels';
import { Emphasised } from '../Emphasised';
import { isCouple } from '../pair/kinds';
import type { Milestone } from '../pair/records';
import { milestoneText } from './milestones';

const SLIDE_MS = 200;
const LOOKS = {
  cp: { book: 'intimacy_cp_book_bg', dot: '#FF9CC8', bubble: '#FFE9F3', ink: '#8A4A66', name: '#FF5C9E' },
  others: { book: 'intimacy_universal_book_bg', dot: '#B3B4FF', bubble: '#ECECFF', ink: '#55548A', name: VIOLET },
} as const;

interface BookProps {
  intimacyType: unknown;
  listData: readonly Milestone[];
  otherAccountInfoCtrl: AccountInfoCtrl;
}

const dateOf = (time: unknown): string => dayjs(Number(time) || String(time)).format('YYYY-MM-DD');

function RecordBook({ panel, intimacyType, listData, otherAccountInfoCtrl }: BookProps & { panel: Dlg }): ReactNode {
  const [shift] = useState(() => new Animated.Value(-du(350)));
  useEffect(() => {
    const timing = { toValue: 0, duration: SLIDE_MS, easing: Easing.linear, useNativeDriver };
    Animated.timing(shift, timing).start();
  }, [shift]);
  useHear({ LOGIN_EXPIRE: () => panel.close() });
  const look = LOOKS[isCouple(intimacyType) ? 'cp' : 'others'];
  const name = G.tryGetNickName(otherAccountInfoCtrl.data) ?? '';
  const { LANG } = G;
  return (
    <Animated.View style={{ alignItems: 'center', gap: du(28), transform: [{ translateX: shift }] }}>
      <ImageBackground source={look.book} resizeMode="stretch" style={BOOK}>
        <Text role="heading" style={[TITLE, { color: look.ink }]}>
          {LANG.intimacy_we_together_walk_time}
        </Text>
        <ScrollView showsVerticalScrollIndicator={false}>
          {listData.map((milestone, index) => (
            <View key={`${milestone.eventId} ${milestone.time}`}>
              <View style={{ ...row, gap: du(16) }}>
                <View style={[DOT, { backgroundColor: look.dot }]} />
                <Text style={{ fontSize: du(24), color: look.dot, fontWeight: '600' }}>{dateOf(milestone.time)}</Text>
              </View>
              <View style={[ENTRY, { borderColor: look.dot }]}>
                <Emphasised
                  text={milestoneText(milestone, { intimacyType, name })}
                  mark={name}
                  style={[WORDS, { backgroundColor: look.bubble, color: look.ink }]}
                  markStyle={{ color: look.name, fontWeight: '600' }}
                />
              </View>
              {index === listData.length - 1 && <View style={[DOT, { backgroundColor: look.dot }]} />}
            </View>
          ))}
        </ScrollView>
      </ImageBackground>
      <ButtonShell aria-label={LABELS.close} onPress={() => panel.close()}>
        <Icon source="common_close_round" size={du(62)} color="#FFF" />
      </ButtonShell>
    </Animated.View>
  );
}

/** The milestones of two users in chronological order. */
export const RecordBookPanel = Object.assign(RecordBook, {
  show: (props: BookProps): Dlg =>
    openDialog(RecordBook, props, { bgColor: 'rgba(0,0,0,0.46)', Before: DarkBars, isOnce: true }),
});

const BOOK = {
  width: du(660),
  height: du(1011),
  paddingTop: du(58),
  paddingBottom: du(60),
  paddingLeft: du(120),
  paddingRight: du(60),
} as const;
const TITLE = {
  minHeight: du(76),
  marginBottom: du(28),
  fontSize: du(30),
  lineHeight: du(38),
  fontWeight: '700',
} as const;
const DOT = { width: du(18), height: du(18), borderRadius: du(9) };
/** The line connects the dots. */
const ENTRY = {
  marginLeft: du(8),
  paddingLeft: du(26),
  paddingVertical: du(14),
  borderLeftWidth: du(3),
  borderStyle: 'dashed',
} as const;
const WORDS = {
  paddingHorizontal: du(24),
  paddingVertical: du(18),
  borderRadius: du(20),
  fontSize: du(26),
  lineHeight: du(36),
  overflow: 'hidden',
} as const;
