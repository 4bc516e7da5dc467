import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, PanResponder } from 'react-native';
import { closenessFallsAt } from '../../../data/config/intimacy';
import { G, ke } from '../../../framework';
import { Image, LinearGradient, ScrollView, screen, Text, View } from '../../../framework/rx';
import { ButtonShell, du, getBottomSpace, getStatusBarHeight } from '../../../ui';
import { GREY_550, GREY_850, PALE_BLUE } from '../../../ui/colours';
import { centred, row } from '../../../ui/layout';
import { Emphasised } from '../Emphasised';
import { watchPull } from './gestures';
import { type SpaceProps, useLook } from './look';
import { ProgressBar } from './ProgressBar';
import type { TaskPanel } from './TaskPanel';
import { goTo, type TaskRow, taskRows } from './tasks';

const decay = () => ({ num: 7, intimacy_num: 50, time_num: `${closenessFallsAt()}:00` });
const LONG_LANGUAGES = ['de', 'ru', 'spa', 'idn', 'pt', 'th'];

function State({ row, intimacyCtrl, close }: SpaceProps & { row: TaskRow; close: () => void }): ReactNode {
  const { PROGRESS_COLOR, TASK_GO_FINISH_COLORS } = useLook(intimacyCtrl);
  const fontSize = du(LONG_LANGUAGES.includes(G.sdkCfg.appConfigData.rnLang ?? '') ? 22 : 26);
  if (row.state === 'running') {
    return (
      <View style={{ width: du(132), gap: du(8), alignItems: 'center' }}>
        <Text style={{ fontSize: du(26), fontWeight: '600', color: PROGRESS_COLOR.foreColor }}>{`+${row.gained}`}</Text>
        <ProgressBar {...PROGRESS_COLOR} width={du(132)} height={du(18)} progress={row.progress} />
      </View>
    );
  }
  if (row.state === 'done') {
    return (
      <View style={[PILL, { backgroundColor: PALE_BLUE }]}>
        <Text style={{ fontSize, fontWeight: 'bold', color: GREY_550 }}>{G.LANG.intimacy_already}</Text>
      </View>
    );
  }
  const go = (): void => {
    close();
    goTo(row.jumpTo, intimacyCtrl.data);
  };
  return (
    <ButtonShell aria-label={`${G.LANG.go_finish}: ${row.title}`} onPress={go}>
      <LinearGradient angle={92} colors={TASK_GO_FINISH_COLORS} style={PILL}>
        <Text style={{ fontSize, fontWeight: 'bold', color: '#FFF' }}>{G.LANG.go_finish}</Text>
      </LinearGradient>
    </ButtonShell>
  );
}

interface TasksProps extends SpaceProps {
  panel: TaskPanel;
  /** Closes the page of the two users. */
  close: () => void;
}
/** Today's tasks for two users, which earn points. */
export function DailyTasks({ intimacyCtrl, panel, close }: TasksProps): ReactNode {
  const { isConfirm = false, todayGained = 0, taskList = [] } = intimacyCtrl.data;
  const look = useLook(intimacyCtrl);
  useEffect(() => panel.place(isConfirm), [panel, isConfirm]);
  const [handle] = useState(
    () =>
      PanResponder.create({
        onMoveShouldSetPanResponder: () => true,
        onPanResponderRelease: (_event, { dy }) => panel.move(dy < 0 ? 'open' : 'folded'),
      }).panHandlers,
  );
  const from = useRef(0);
  const offset = useRef(0);
  const [pull] = useState(() => watchPull(panel, () => offset.current <= 0));
  const { LANG } = G;
  const { placeholder } = ke.STR;
  return (
    <Animated.View style={[PANEL, { height: panel.height }]}>
      <Image source={look.TASK_LIST_BG} resizeMode="stretch" style={GROUND} />
      <View {...handle} style={{ paddingTop: du(16), paddingBottom: du(12) }}>
        <View style={GRIP} />
        <Emphasised
          text={placeholder(LANG.intimacy_get_today, { num: todayGained })}
          mark={String(todayGained)}
          style={{ fontSize: du(32), fontWeight: '700', color: GREY_850 }}
          markStyle={{ color: look.PROGRESS_COLOR.foreColor }}
        />
        <Text style={NOTE}>{placeholder(LANG.intimacy_no_interaction_reduce, decay())}</Text>
      </View>
      <ScrollView
        {...pull}
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        onScrollBeginDrag={({ nativeEvent }) => {
          from.current = nativeEvent.contentOffset.y;
        }}
        onScroll={({ nativeEvent }) => {
          offset.current = nativeEvent.contentOffset.y;
          if (offset.current > from.current) panel.move('open');
        }}
        onMomentumScrollEnd={({ nativeEvent }) => {
          if (from.current <= 0 && nativeEvent.contentOffset.y <= 0) panel.move('folded');
        }}
        contentContainerStyle={{ paddingBottom: du(40) + getBottomSpace() }}
      >
        {taskRows(taskList).map((row) => (
          <View key={row.id} style={ROW}>
            <View style={{ flex: 1, gap: du(6) }}>
              <Text style={{ fontSize: du(28), lineHeight: du(36), color: GREY_850 }}>{row.title}</Text>
              <Text style={NOTE}>{row.description}</Text>
            </View>
            <State close={close} row={row} intimacyCtrl={intimacyCtrl} />
          </View>
        ))}
      </ScrollView>
    </Animated.View>
  );
}

const PANEL = { position: 'absolute', left: 0, right: 0, bottom: 0, paddingHorizontal: du(32) } as const;
const GROUND = {
  position: 'absolute',
  top: 0,
  left: 0,
  width: du(750),
  height: screen.height - getStatusBarHeight() - du(400),
} as const;
const GRIP = {
  alignSelf: 'center',
  width: du(64),
  height: du(8),
  marginBottom: du(16),
  borderRadius: du(4),
  backgroundColor: 'rgba(46,46,64,0.16)',
} as const;
const NOTE = { fontSize: du(22), lineHeight: du(32), color: GREY_550 };
const ROW = {
  ...row,
  gap: du(24),
  marginBottom: du(16),
  padding: du(24),
  borderRadius: du(32),
  backgroundColor: 'rgba(255,255,255,0.66)',
} as const;
const PILL = {
  minWidth: du(132),
  height: du(60),
  paddingHorizontal: du(20),
  borderRadius: du(30),
  ...centred,
} as const;
